/*
 * Builds the packets in which a download reports progress, end or failure, and recognises them
 * again by tag and kind. The post functions share one header from notice, append their own fields
 * and push the result to NetService.
 */
#include "core/net/downloadNotices.h"

#include "core/net/NetService.h"

constexpr int DownloadKind = 3;

DownloadNotice downloadNoticeIn(const ByteArray& packet) {
    const bool isNotice = packet.tag == DownloadTag && packet.kind == DownloadKind;
    return isNotice ? DownloadNotice(packet.sub_type) : DownloadNotice::none;
}

static ByteArray notice(DownloadNotice type, int code, int jobId) {
    ByteArray packet(256);
    packet.kind = DownloadKind;
    // The type travels only in this member; it is not among the numbers written below.
    packet.sub_type = uint8_t(type);
    packet.write_int16(DownloadTag);
    packet.write_int16(DownloadKind);
    packet.write_int(code);
    packet.write_int(jobId);
    return packet;
}

void postDownloadProgress(int jobId, const std::string& file, double received, double total) {
    ByteArray packet = notice(DownloadNotice::progress, 0, jobId);
    packet.write_string(file);
    // A float holds whole numbers exactly only up to 16777216, so larger byte counts are rounded:
    // good for a ratio, not for an exact comparison.
    packet.write_float(float(received));
    packet.write_float(float(total));
    NetService::Instance()->pushCmd(&packet);
}

void postDownloadEnded(int jobId, const std::string& file) {
    ByteArray packet = notice(DownloadNotice::ended, 0, jobId);
    packet.write_wstring(file);
    NetService::Instance()->pushCmd(&packet);
}

void postDownloadFailed(int jobId, int code) {
    const ByteArray packet = notice(DownloadNotice::failed, code, jobId);
    NetService::Instance()->pushCmd(&packet);
}

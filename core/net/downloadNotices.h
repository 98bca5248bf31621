#pragma once

#include <string>

class ByteArray;

/** Downloads tell of themselves through the queue of the server's answers, in packets of tag 3 and kind 3. No
 *  packet of a server has a kind, so none can pass for such a notice. */
constexpr int DownloadTag = 3;

enum class DownloadNotice { none = 0, progress = 5, ended = 6, failed = 7 };
DownloadNotice downloadNoticeIn(const ByteArray& packet);

/** int32 0, int32 job, the file as a byte string, float bytes received, float all bytes. It takes the place of
 *  one that still waits. */
void postDownloadProgress(int jobId, const std::string& file, double received, double total);
/** int32 0, int32 job, the file as a wide string. */
void postDownloadEnded(int jobId, const std::string& file);
/** int32 code, int32 job. */
void postDownloadFailed(int jobId, int code);

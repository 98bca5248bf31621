#pragma once

/** As requests name them. */
enum ContainerId { InBag = 1, InWarehouse = 2 };

#pragma once

/** Before a role is loaded: drops what has been kept of the one that has played before, or its heroes, goods
 *  and choices would show wherever an answer is late. The tables go too, for every login reads them anew. The
 *  same role keeps its choices.
 *
 *  It is too early for this at the log-out, when the old screens still run until the frame ends. */
void forgetLastRole();

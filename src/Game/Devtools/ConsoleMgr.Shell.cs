/*
 * Notes log connections as unbuilt and ignores the log option.
 */
namespace Quarnel;

public sealed partial class ConsoleMgr
{
    public void ConnectToLog() => Unbuilt.Note("ConsoleMgr.ConnectToLog");

    public void SetLogOption(bool on) { }
}

namespace Quarnel;

public sealed partial class ConsoleMgr
{
    public void ConnectToLog() => Unbuilt.Note("ConsoleMgr.ConnectToLog");
}

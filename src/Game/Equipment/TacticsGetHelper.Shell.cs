namespace Quarnel;

public static partial class TacticsGetHelper
{
    public static void NotifyTacticsFocus(int id) => Unbuilt.Note("TacticsGetHelper.NotifyTacticsFocus");
}

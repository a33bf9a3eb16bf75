namespace Quarnel;

public static partial class UIBlackListItem
{
    public static void Reset() { }
}

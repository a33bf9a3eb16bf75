namespace Quarnel;

public static partial class GameDialogHeroDiscuss
{
    public static void Reset() { }
}

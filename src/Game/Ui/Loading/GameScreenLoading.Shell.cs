namespace Quarnel;

public sealed partial class GameScreenLoading : Component
{
    public static bool NeedSlideShow() => false;
}

namespace Quarnel;

public static partial class ButtonMgr
{
    public static void Reset() { }
}

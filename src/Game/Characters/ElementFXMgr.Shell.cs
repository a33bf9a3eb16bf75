namespace Quarnel;

public static partial class ElementFXMgr
{
    public static void Reset() { }
}

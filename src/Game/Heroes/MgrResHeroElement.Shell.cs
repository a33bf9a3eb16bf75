namespace Quarnel;

public static partial class MgrResHeroElement
{
    public static void Reset() { }

    public static ResHeroElement? GetElementInfo(Element type) => null;
}

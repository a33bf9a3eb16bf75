namespace Quarnel;

public static partial class QToolbox
{
    public static void Reset() { }
}

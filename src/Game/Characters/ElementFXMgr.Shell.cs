/*
 * Does nothing: Instance is null, and both methods are empty.
 */
namespace Quarnel;

public sealed partial class ElementFXMgr
{
    public static void Reset() { }

    public static ElementFXMgr? Instance => null;

    public void ClearAll() { }
}

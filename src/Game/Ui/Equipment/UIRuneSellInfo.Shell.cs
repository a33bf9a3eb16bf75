/*
 * Carries the rune to be sold and its provider; its event keeps no handlers.
 */
namespace Quarnel;

public sealed partial class UIRuneSellInfo
{
    public UIRuneItemInfo? item;
    public IRuneInfoProvider? infoProvider;

    public event Action? OnRuneSellOut { add { } remove { } }
}

/*
 * Carries the tactic to be sold and its provider; its event keeps no handlers.
 */
namespace Quarnel;

public sealed partial class UITacticSellInfo
{
    public UITacticsItemInfo? item;
    public ITacticsInfoProvider? infoProvider;

    public event Action? OnTacticSellOut { add { } remove { } }
}

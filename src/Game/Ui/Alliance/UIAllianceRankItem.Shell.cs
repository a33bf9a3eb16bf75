/*
 * SetContent ignores its argument, null included, and returns false.
 */
namespace Quarnel;

public sealed partial class UIAllianceRankItem : Component
{
    public bool SetContent(UIAllianceRankInfo? itemInfo) => false;
}

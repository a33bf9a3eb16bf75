/*
 * Plain data for one tower line shown about a fortress upgrade.
 */
namespace Quarnel;

public sealed class UIFortressUpgradeTowerInfo
{
    public bool isNew, isUpgrade;
    public string icon = "";
    public int level;
}

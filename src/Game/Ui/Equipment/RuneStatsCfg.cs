namespace Quarnel;

/// <summary>The labels of one attribute: its name, its value and what the next rank adds.</summary>
public class TacticsStatsCfg
{
    public Label? name, value, upgradeValue;

    public void Show(string nameKey, string now, string gain)
    {
        UIUtility.SetLocal(name, nameKey);
        value.Write(now);
        upgradeValue.Write(gain);
    }

    public void Clear() => Show("", "", "");
}

/// <summary>A rune's attribute also tells what binding adds.</summary>
public sealed class RuneStatsCfg : TacticsStatsCfg
{
    public Label? bindUpgradeValue;

    public void Show(UIRuneStatsInfo? stat)
    {
        if (stat is null) Clear();
        else Show(stat.statsNameLocTag, stat.value, stat.upgradeValue);
        bindUpgradeValue.Write(stat is { bindUpgradeValue: not "" } ? $"[FF8800FF]({stat.bindUpgradeValue})" : "");
    }
}

/*
 * Shows one talent in a popup: its name, description, level, cost and a line for each further
 * level. SetInfo draws the new info while m_info still holds the last one shown, and a null leaves
 * the popup as it was.
 */
namespace Quarnel;

public sealed class UIPlayerElementInfo
{
    public string name = "", desc = "", stats = "", icon = "";
    public int level, cost, maxLevel;
    public List<string> levelStats = [];
}

/// <summary>What a talent does, and what its further levels add.</summary>
public sealed class UIPlayerElementAbilityInfoPopup : Component
{
    const int FIRST_GROWN_LEVEL = 2;
    static readonly Vector4 NOT_YET = new(0.5f, 0.5f, 0.5f, 1);

    public Label? labelSkillName, labelLevel, labelDesc, labelStats, labelCost;
    public Label[] labelLevelStats = [];
    public Table? table;
    public Picture? icon;
    public string addAbilityFx = "fx_ui_hero_ability_levelup", addAbilitySound = "hero_skills_add_click";

    UIPlayerElementInfo? m_info;

    public void SetInfo(UIPlayerElementInfo? info)
    {
        if (info is null) return;
        // Must come before m_info is replaced, because DoSetInfo compares the two. For a level
        // gained the caller has to pass a new object: one changed in place would be compared with
        // itself and play no effect.
        DoSetInfo(info);
        m_info = info;
    }

    void DoSetInfo(UIPlayerElementInfo info)
    {
        if (m_info?.name == info.name && m_info.level < info.level) UIUtility.PlayUIFX(addAbilityFx, addAbilitySound, icon?.Node);
        labelSkillName.Write(UIUtility.GetLocal(info.name));
        labelLevel.Write("Lv." + info.level);
        labelLevel.Show(info.level != 0);
        labelDesc.Write(UIUtility.GetLocal(info.desc));
        labelStats.Write(info.stats);
        UIUtility.SetImage(icon, info.icon, "missing_texture");
        labelCost.Write(info.cost.ToString());
        foreach (var (i, label) in labelLevelStats.Index())
        {
            label.Show(i < info.levelStats.Count);
            if (i >= info.levelStats.Count) continue;
            label.Text = info.levelStats[i];
            // Label i stands for level i + 2. At level 3 the labels 0 and 1 (levels 2 and 3) are
            // white, and label 2 (level 4) is grey.
            label.Color = info.level < i + FIRST_GROWN_LEVEL ? NOT_YET : Vector4.One;
        }
        Call(nameof(ResetPosition));
    }

    void ResetPosition() => table?.Reposition();
}

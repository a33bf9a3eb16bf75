namespace Quarnel;

/// <summary>One ability on an army's card.</summary>
public sealed class UIDeploySkillInfoItem : Component
{
    /// <summary>Its parent is its frame.</summary>
    public Node? iconSkill;
    public Label? skillName, skillLevel, skillDesc;
    public Node? skillLv;

    /// <summary>Where the description stands: alone, as a boss's does, and under a name.</summary>
    public Vector3 m_bossSpecialPos = new(-265, 36, 0), m_bossInitPos = new(-265, 18, 0);

    /// <summary>What a held finger reads; none of a boss, who keeps his secrets.</summary>
    UIHeroAbilityInfo? m_abilityInfo;

    LongPress Press => Node.GetOrAdd<LongPress>();

    protected override void OnCreated() => Node.GetOrAdd<Trigger>().WhileHeld(() => Press.Begin(ShowMore), HideMore);

    /// <param name="hide">That it is a boss: the ability is then shown in full.</param>
    public void SetContent(UIHeroAbilityInfo? abilityInfo, bool isBoss, bool hide)
    {
        if (abilityInfo is null) return;
        var isFull = hide || !isBoss;
        m_abilityInfo = isFull ? abilityInfo : null;
        UIUtility.SetImage(iconSkill, abilityInfo.icon, "missing_texture");
        UIUtility.SetImage(iconSkill?.Parent, "frame_ability_0", "missing_texture");
        iconSkill?.Parent.Show(isFull);
        skillName.Write(UIUtility.GetLocal(abilityInfo.displayName));
        skillName.Show(isFull);
        skillLevel.Write(abilityInfo.level.ToString());
        skillLevel.Show(isFull);
        skillLv.Show(isFull);

        // The detail of an ability in a slot tells its first level; its description has the numbers that will count.
        var isInSlot = abilityInfo.slot > 0 && abilityInfo.description != "";
        skillDesc.Write(isInSlot ? abilityInfo.description : abilityInfo.detail);
        skillDesc?.Node.LocalPosition = isFull ? m_bossInitPos : m_bossSpecialPos;
    }

    void ShowMore() => Node.GetUp<UIDeployHeroInfoPanel>()?.OnHeroAbilitySelected(m_abilityInfo);

    void HideMore()
    {
        if (Press.InPress) Node.GetUp<UIDeployHeroInfoPanel>()?.OnHeroAbilityRelease();
        Press.End();
    }
}

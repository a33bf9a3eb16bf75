namespace Quarnel;

/// <summary>One ability on an army's card.</summary>
public sealed class UIDeploySkillInfoItem : Component
{
    const float HOLD_SECONDS = 0.5f;

    /// <summary>Its parent is its frame.</summary>
    public Node? iconSkill;
    public Label? skillName, skillLevel, skillDesc;
    public Node? skillLv;
    public bool m_pressable;

    /// <summary>Where the description stands: alone, as a boss's does, and under a name.</summary>
    public Vector3 m_bossSpecialPos = new(-265, 36, 0), m_bossInitPos = new(-265, 18, 0);

    UIHeroAbilityInfo? m_abilityInfo;
    bool m_inPress;

    protected override void OnCreated()
    {
        if (m_pressable) Node.GetOrAdd<Trigger>().WhileHeld(OnPress, OnRelease);
    }

    /// <param name="hide">That it is a boss: the ability is then shown in full.</param>
    public void SetContent(UIHeroAbilityInfo? abilityInfo, bool isBoss, bool hide)
    {
        if (abilityInfo is null) return;
        m_abilityInfo = abilityInfo;
        var isFull = hide || !isBoss;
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

    void OnPress()
    {
        if (!m_inPress && !IsPending(nameof(SendHeroAbilitySelected))) Call(nameof(SendHeroAbilitySelected), HOLD_SECONDS);
    }

    void SendHeroAbilitySelected()
    {
        m_inPress = true;
        Node.GetUp<UIDeployHeroInfoPanel>()?.OnHeroAbilitySelected(m_abilityInfo);
    }

    void OnRelease()
    {
        CancelCalls(nameof(SendHeroAbilitySelected));
        Node.GetUp<UIDeployHeroInfoPanel>(inactiveToo: true)?.OnHeroAbilityRelease();
        Call(nameof(EndPress));
    }

    void EndPress() => m_inPress = false;
}

/*
 * Shows one scroll and starts its trial on request. SetInfo stores type and hero and draws the
 * scroll, the hero's portrait and the texts. The click handler turns the stored pair into an
 * awakening id for AwakeningMgr, so SetInfo has to run before the button is of use.
 */
namespace Quarnel;

/// <summary>A scroll that the player holds, and the button that begins its trial.</summary>
public sealed class UIAwakeningTrigger : Component
{
    public Label? label, labelAwakeningDesc;
    public Button? btnTrigger;
    public Picture? iconHero, iconFrame;
    public UILongPressShowAbilityDetail? abilityDetail;

    string m_heroId = "", m_type = "";

    public void SetInfo(string type, string heroId)
    {
        m_type = type;
        m_heroId = heroId;
        // An unknown scroll or hero skips only its own picture; the texts are written regardless.
        if (ItemMgr.GetInfo(MgrResAwakening.GetScrollIdFromType(type)) is { } scroll) UIUtility.SetImage(iconFrame, scroll.icon, "missing_texture");
        label.Write(UIUtility.GetLocal($"AWAKENING/AWAKENING_SCROLL_{type}_NAME"));
        if (HeroMgr.GetDef(heroId) is { } hero) UIUtility.SetImage(iconHero, hero.portrait, "missing_texture");
        labelAwakeningDesc.Write(MgrResAwakeningInfo.GetAwakeningNameLocalized(type) ?? "");
        abilityDetail?.SetInfo(type, heroId);
    }

    protected override void OnCreated() => btnTrigger?.OnClick.Add(HandleAwakeningTrigger);

    /// <summary>
    /// The id is worked out at the click, so it matches the latest SetInfo.
    /// </summary>
    void HandleAwakeningTrigger() => AwakeningMgr.TriggerAwakening(MgrResAwakening.GetAwakeningId(m_heroId, m_type));
}

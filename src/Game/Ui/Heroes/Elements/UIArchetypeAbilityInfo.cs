/*
 * Shows a single talent in an element's column, with its icon, level, price and the line to its
 * predecessor. SetInfo stores the talent, and Compare, SetSelected and the click handler work on
 * what it stored. A click hands the talent to the GameScreenPlayerHeroElement above, which later
 * finds this widget again through Compare to refresh it.
 */
namespace Quarnel;

/// <summary>One talent, grey until the one before it has been planted.</summary>
public sealed class UIArchetypeAbilityInfo : Component
{
    public Picture? icon;
    public Label? level, talentCost;
    public Sprite? talentPointIcon, line;
    public Button? btnSelect;
    public Node? objSelect, talentPointObj;

    PlayerElementInfo? m_heroElement;

    public void SetInfo(PlayerElementInfo element, PlayerElementInfo? previousElement)
    {
        // No predecessor counts as reachable; one at level 0 turns icon and line grey.
        var isReachable = previousElement is not { level: <= 0 };
        m_heroElement = element;
        if (AbilityData.GetAbilityData(element.ability) is { } ability)
        {
            UIUtility.SetImage(icon, ability.Icon, "missing_texture");
            UIUtility.SetIconGray(icon, isReachable ? 0 : 2);
        }
        UIUtility.SetImage(line, isReachable ? "btn_common" : "btn_common_gray");
        // The line depends on the talent's own definition and not on previousElement, which may be
        // null even for a talent that has a predecessor.
        line.Show(!string.IsNullOrEmpty(MgrResHeroElement.GetPrevious(element.id)));
        // The prefix is a colour tag: an unplanted talent reads 0/5 in grey, a planted one 1/5 in
        // white.
        level.Write((element.level == 0 ? "[AAAAAAFF]" : "[FFFFFFFF]") + UIUtility.Format("{0}/{1}", element.level, element.maxLevel));
        talentCost.Write(element.toNextLevelExp.ToString());
        UIUtility.SetImage(talentPointIcon, GameCore.Configuration.Get("TalentPointIcon", "icon_res_talent"));
        // A price of 0 hides the whole price display.
        talentPointObj.Show(element.toNextLevelExp != 0);
    }

    /// <summary>
    /// Before SetInfo there is no stored id, so no real id matches and the mark stays off.
    /// </summary>
    public void SetSelected(string id) => objSelect.Show(m_heroElement?.id == id);

    public bool Compare(PlayerElementInfo info) => m_heroElement?.id == info.id;

    protected override void OnCreated() => btnSelect?.OnClick.Add(HandleBtnSelectOnclick);

    void HandleBtnSelectOnclick()
    {
        if (m_heroElement is not null) Node.GetUp<GameScreenPlayerHeroElement>()?.HandleSelectPlayerElementAbility(m_heroElement);
    }
}

/*
 * Lets the player fill a mission's hero slots and hands the chosen ids to the quest screen.
 * SetContent takes the caller's list, and taps on tiles flip `selected` on those very objects
 * while two counters follow the chosen heroes and the chosen bonus heroes. UpdateOkayInfo redraws
 * the labels and the okay button from the counters. Okay passes the ids up to GameScreenQuest and
 * then hides the panel; close hides it and passes on nothing.
 */
namespace Quarnel;

/// <summary>Who goes on the mission?</summary>
public sealed class UIMissionSelectHeroView : Component, IUnitTipHost, IHeroPicker
{
    const string GREEN = "[00ff00]";

    public Button btnClose = null!, btnOkay = null!;
    public Label labelSelectInfo = null!, labelBonus = null!, labelSpecial = null!;
    public UIWrapListHelper heroWrapList = null!;

    List<UIMissionHeroInfo> m_heroInfoList = [];
    int m_maxHeroSlot, m_curCount, m_bonusCount;
    bool m_specialbonus;

    public void SetContent(List<UIMissionHeroInfo> heroes, int heroSlot, bool specialbonus)
    {
        (m_curCount, m_bonusCount) = (0, 0);
        m_maxHeroSlot = heroSlot;
        m_specialbonus = specialbonus;
        m_heroInfoList = heroes;
        // List and handler are in place before the count is refreshed, so that rows drawn from
        // here on read the new heroes.
        heroWrapList.OnRenderEvent = UpdateSelectHero;
        heroWrapList.RefreshCount(heroes.Count, resetPosition: true);
        UpdateOkayInfo();
    }

    protected override void OnCreated()
    {
        btnOkay.OnClick.Add(HandleBtnOkayClicked);
        btnClose.OnClick.Add(HandleBtnCloseClicked);
    }

    void UpdateOkayInfo()
    {
        // Okay needs a full group: with 2 slots, 1/2 leaves it disabled and 2/2 enables it.
        var isFull = m_curCount == m_maxHeroSlot;
        btnOkay.Enabled = isFull;
        labelSelectInfo.Text = $"{(isFull ? GREEN : "")}{m_curCount}/{m_maxHeroSlot}";
        // In percent: 2 bonus heroes at the default 0.1 give 20.
        var bonus = m_bonusCount * GameCore.Configuration.GetFloat("MissionElementScaleUp", 0.1f) * 100;
        labelBonus.Text = m_bonusCount < 1 ? "" : UIUtility.Format(UIUtility.GetLocal("QUEST/MISSION_BONUS_SCALE"), bonus);
        labelSpecial.Show(m_specialbonus);
        // Share of slots held by bonus heroes: 1 of 2 gives 0.5, shown as 50%. Without slots it is
        // 0, which avoids a division by zero.
        var chance = m_maxHeroSlot > 0 ? Math.Clamp((float)m_bonusCount / m_maxHeroSlot, 0, 1) : 0;
        labelSpecial.Text = $"{(chance > 0 ? GREEN : "")}{UIUtility.StatsFormat(chance * 100)}%";
    }

    void UpdateSelectHero(Node cell, int index)
    {
        if (cell.Get<UIMissionHeroItem>() is not { } item || index >= m_heroInfoList.Count) return;
        var hero = m_heroInfoList[index];
        item.SetInfo(hero);
        item.SetClickable(!hero.inMissionProgress);
        item.SetPressable(true);
        item.InitPress();
    }

    public void OnHeroItemSelectedClicked(UIBattlePlayerHeroItem item)
    {
        // The slot limit stops a new choice but not a withdrawal, so a full group can still be
        // changed by first tapping a chosen hero.
        if (item is not UIMissionHeroItem { missionHeroInfo: { } hero } tile || !hero.selected && m_curCount >= m_maxHeroSlot) return;
        hero.selected = !hero.selected;
        var change = hero.selected ? 1 : -1;
        m_curCount += change;
        if (hero.bonusMark) m_bonusCount += change;
        tile.ShowChoice();
        UpdateOkayInfo();
    }

    public void OnHeroSelected(UIBattlePlayerHeroItem item) =>
        GameUI.Common?.ShowHeroTips(UIUtility.GetLocaltionPosition(Node, item.Node), SnapshotUtility.GetHeroTips(item.heroID));

    public void OnHeroPressRelease() => GameUI.Common?.HideToolTips(null);

    void HandleBtnOkayClicked()
    {
        List<string> chosen = [.. m_heroInfoList.Where(static hero => hero.selected).Select(static hero => hero.heroId)];
        Node.GetUp<GameScreenQuest>()?.HandleMissionHeroesSelected(chosen);
        HandleBtnCloseClicked();
    }

    void HandleBtnCloseClicked() => Node.Active = false;
}

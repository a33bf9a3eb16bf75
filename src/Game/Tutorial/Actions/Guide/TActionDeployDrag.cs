/*
 * Guides the drag of one hero's army during deployment. The base class starts it from its update
 * once CanBegin holds, or the DeployEnter trigger does; FindThing then picks the army, PointOut
 * marks the way, and HasReached is polled until the army stands on the goal. Meanwhile m_state
 * goes from None to Pressed on selection and to Moving when the drag begins.
 */
namespace Quarnel;

/// <summary>Has the player drag one army to its cell; no other army and no other cell will do.</summary>
public sealed class TActionDeployDrag : TActionDrag
{
    enum State { None, Pressed, Moving }

    Army? m_target;
    State m_state;
    Node? m_arrowLine, m_noticeOccupier;

    public override bool HasLetGo => !CombatMgr.Instance.IsInDeploy;

    protected override DeployAreaArmy? Area => Deploy?.AttackDeployArea;

    protected override bool CanBegin => CombatMgr.Instance.IsInDeploy && Deploy is { IsIdle: true } && !GameUI.IsOpMasked;

    /// <summary>
    /// An army that is gone counts as arrived, so the lesson moves on instead of waiting for it.
    /// </summary>
    protected override bool HasReached => m_target.OrNone() is not { } army || army.OccupyOrigin == m_destPos;

    public override void OnEventTrigger(TutorialEventTrigger trigger)
    {
        if (trigger == TutorialEventTrigger.DeployEnter) StartProgress();
        else if (trigger == TutorialEventTrigger.CombatBeginMovingDeploy && m_state == State.Pressed) m_state = State.Moving;
    }

    public override void SetIndicatorVisable(bool on)
    {
        base.SetIndicatorVisable(on);
        TutorialArrowLine.Show(m_arrowLine, on);
    }

    /// <summary>Until the army is found nothing can be picked up.</summary>
    protected override bool SelectPreHandler(int id, bool select) => !select || m_target is { } army && army.ArmyId == id;

    protected override Node? FindThing()
    {
        // The row names the hero, while the selection handlers compare ArmyId, so the army itself
        // is kept to link the two.
        m_target = CombatObjMgr.Instance.GetAllArmies().FirstOrDefault(army => army.Team != Team.TEAM_ENEMY && army.MyHero?.info.id == m_id);
        return m_target?.Node;
    }

    protected override void PointOut(Node thing, Vector3 goal)
    {
        base.PointOut(thing, goal);
        m_arrowLine = TutorialArrowLine.Create(thing.Position, goal);
        m_noticeOccupier = Area?.TutorialSetOccupierIndicator(goal);
        Deploy!.onArmySelect += OnArmySelect;
    }

    protected override void ClearIndicator()
    {
        base.ClearIndicator();
        Node.Destroy(m_arrowLine.OrNone());
        Node.Destroy(m_noticeOccupier.OrNone());
        // Also runs when PointOut never did; removing a handler that was not added does nothing.
        if (Deploy is { } deploy) deploy.onArmySelect -= OnArmySelect;
    }

    void OnArmySelect(int id, UIArmyAbilityInfo? info, bool select)
    {
        if (Complete) return;
        // Read before the state is overwritten. On a release after a drag the state is None by the
        // time UnselectArmy runs, so another selection event from it would not come back here.
        var wasMoving = m_state == State.Moving;
        m_state = select && id == m_target?.ArmyId ? State.Pressed : State.None;
        if (wasMoving && !select) Deploy?.UnselectArmy();
    }
}

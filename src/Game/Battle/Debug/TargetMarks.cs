namespace Quarnel;

/// <summary>For developers: an arrow from each army to the slot that it makes for, and then to whom it strikes there.</summary>
public sealed class TargetMarks : Component
{
    readonly Dictionary<ArmyAI, GameArrow> m_arrows = [];

    protected override void OnLateFrame()
    {
        foreach (var ai in CombatObjMgr.Instance.GetAllAIs())
        {
            if (m_arrows.ContainsKey(ai) || GameArrow.Create(ai.MyArmy.Team == Team.TEAM_FRIEND) is not { } arrow) continue;
            arrow.Node.SetParent(Node, keepWorld: false);
            m_arrows.Add(ai, arrow);
        }
        foreach (var (ai, arrow) in m_arrows)
        {
            var pair = TargetMgr.Instance.MyMatchMaker.PairOf(ai);
            arrow.Show(pair is { IsValid: true });
            if (pair is { IsValid: true }) arrow.Set(ai.Position, pair.Pursuing ? pair.SlotPosition : pair.Target.Position);
        }
    }
}

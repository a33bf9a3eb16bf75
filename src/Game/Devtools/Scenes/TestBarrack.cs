/*
 * Drives a recruiting page on top of the state machine in BarrackMgr. OnCreated fills the grid
 * with one tile for each kind and wires the buttons; each of them ends in Go, which makes the
 * transition first and then brings the step and the buttons in line with the new state. While the
 * machine is in Rolling, OnFrame keeps changing the kind on show, until the end time set by Roll
 * has come.
 */
namespace Quarnel;

/// <summary>Rolls for a kind of recruit, step by step.</summary>
public sealed class TestBarrack : Component
{
    const float ROLL_TIME = 2, CHANGE_TIME = 0.12f;

    public Template kind = null!;
    public Grid kinds = null!;
    public Picture image = null!;
    public Label title = null!, description = null!, step = null!;
    public Button choose = null!, roll = null!, cancel = null!, leave = null!;

    readonly BarrackMgr m_barrack = new();
    /// <summary>
    /// Both bounds are exclusive, so neither UNIT_NONE nor UNIT_ARTIFACT gets a tile or turns up in
    /// a roll.
    /// </summary>
    readonly List<UnitType> m_types = [.. Enum.GetValues<UnitType>().Where(static type => type is > UnitType.UNIT_NONE and < UnitType.UNIT_ARTIFACT)];
    float m_end, m_nextChange;

    protected override void OnCreated()
    {
        ManorUnitMgr.Init();
        m_barrack.Initialize();
        choose.OnClick.Add(() => Go(m_barrack.Enable));
        leave.OnClick.Add(() => Go(m_barrack.Disable));
        cancel.OnClick.Add(() => Go(() => m_barrack.Fire(BarrackMgr.Trigger.Cancel)));
        roll.OnClick.Add(Roll);
        foreach (var type in m_types)
        {
            var info = ManorUnitMgr.GetDisplayInfo(type);
            var tile = kind.Make(kinds.Node);
            UIUtility.SetImage(tile.GetDown<Picture>()!, info.iconName);
            tile.GetDown<Label>()!.Text = UIUtility.GetLocal(info.displayNameTag);
        }
        kinds.Reposition();
        Show(m_types[0]);
        // An empty action, only to make the label and the buttons match the machine's first state.
        Go(static () => { });
    }

    protected override void OnFrame()
    {
        if (m_barrack.CurrentState != BarrackMgr.State.Rolling) return;
        if (Clock.Now >= m_nextChange)
        {
            m_nextChange = Clock.Now + CHANGE_TIME;
            Show(m_types[Rand.Int(0, m_types.Count)]);
        }
        // Two seconds at 0.12 each show about 17 kinds; the one shown last simply stays on the
        // page.
        if (Clock.Now >= m_end) Go(() => m_barrack.Fire(BarrackMgr.Trigger.RollComplete));
    }

    void Roll()
    {
        m_end = Clock.Now + ROLL_TIME;
        // Zero is already past, so the first rolling frame changes the picture at once.
        m_nextChange = 0;
        Go(() => m_barrack.Fire(BarrackMgr.Trigger.Rolling));
    }

    void Go(Action way)
    {
        way();
        step.Text = $"{m_barrack.CurrentState}";
        choose.Enabled = m_barrack.CanFire(BarrackMgr.Trigger.SelectRoll);
        roll.Enabled = m_barrack.CanFire(BarrackMgr.Trigger.Rolling);
        cancel.Enabled = m_barrack.CanFire(BarrackMgr.Trigger.Cancel);
        leave.Enabled = m_barrack.CanFire(BarrackMgr.Trigger.Idle);
    }

    void Show(UnitType type)
    {
        var info = ManorUnitMgr.GetDisplayInfo(type);
        UIUtility.SetImage(image, info.imageName);
        title.Text = UIUtility.GetLocal(info.displayNameTag);
        description.Text = UIUtility.GetLocal(info.displayDescTag);
    }
}

namespace Quarnel;

/// <summary>Has a button say that it is not its turn yet, and gives it its own work back.</summary>
public sealed class TActionSetButtonEnable : TutorialAction
{
    sealed class Shared { public readonly Dictionary<string, List<Action>> OldButtonDelegates = []; }

    string m_button = "";
    bool m_enable, set;

    static Dictionary<string, List<Action>> s_oldButtonDelegates => World.State<Shared>().OldButtonDelegates;

    public override bool CancelableAfterEffect => !m_enable;

    public static bool IsButtonDisabled(string buttonName) => s_oldButtonDelegates.GetValueOrDefault(buttonName) is { Count: > 0 };

    public override void LoadFrom(Spreadsheet sheet, string tabName, int row)
    {
        m_button = sheet.GetString(tabName, "Button Type", row, "");
        m_enable = SaysYes(sheet, tabName, "Enable", row);
    }

    public override TutorialAction MakeCopy() => new TActionSetButtonEnable { m_button = m_button, m_enable = m_enable };

    public override void Execute() => set = false;

    public override void UpdateAction()
    {
        if (set || ButtonMgr.Instance.GetButton(m_button) is not { } button || button == null) return;
        if (button.Node.Get<Button>() is { } click)
        {
            if (m_enable) GiveBack(click);
            else Park(click);
        }
        set = true;
        ActionComplete();
    }

    /// <summary>A lesson that is cut short leaves no dead button behind.</summary>
    public override void Abort()
    {
        set = true;
        if (!m_enable) GiveBack(ButtonMgr.Instance.GetButton(m_button).OrNone()?.Node.Get<Button>());
    }

    void Park(Button click)
    {
        if (IsButtonDisabled(m_button)) return;
        s_oldButtonDelegates[m_button] = [.. click.OnClick.All];
        click.OnClick.Set(OnBtnDisabled);
    }

    void GiveBack(Button? click)
    {
        if (!s_oldButtonDelegates.TryGetValue(m_button, out var parked) || parked.Count == 0) return;
        if (click is not null)
        {
            click.OnClick.Clear();
            foreach (var handler in parked) click.OnClick.Add(handler);
        }
        parked.Clear();
    }

    static void OnBtnDisabled() => GameUI.Message(UIUtility.GetLocal("TUTORIAL/ACTION_DISABLED"));
}

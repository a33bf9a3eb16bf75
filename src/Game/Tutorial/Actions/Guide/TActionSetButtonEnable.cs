namespace Quarnel;

/// <summary>Has a button say that it is not its turn yet, and gives it its own work back.</summary>
public sealed class TActionSetButtonEnable : TutorialAction
{
    /// <summary>Its own work, while it only says no. One that is made anew under the same name has its own again.</summary>
    sealed record Parked(Button Button, Action[] Work);

    sealed class Shared { public readonly Dictionary<string, Parked> OldButtonDelegates = []; }

    Patience m_patience;
    string m_button = "";
    bool m_enable, set;

    static Dictionary<string, Parked> s_oldButtonDelegates => World.State<Shared>().OldButtonDelegates;

    public override bool CancelableAfterEffect => !m_enable;

    public static bool IsButtonDisabled(string buttonName) => s_oldButtonDelegates.GetValueOrDefault(buttonName)?.Button.OrNone() is not null;

    public override void LoadFrom(Spreadsheet sheet, string tabName, int row)
    {
        m_button = sheet.GetString(tabName, "Button Type", row, "");
        m_enable = SaysYes(sheet, tabName, "Enable", row);
    }

    public override void Execute() => set = false;

    public override void UpdateAction()
    {
        if (set) return;
        var button = ButtonMgr.Instance.GetButton(m_button).OrNone();
        if (button is null && !m_enable && m_patience.Wait()) return;
        if (m_enable) GiveBack();
        else if (button?.Node.Get<Button>() is { } click) Park(click);
        set = true;
        ActionComplete();
    }

    /// <summary>A lesson that is cut short leaves no dead button behind.</summary>
    public override void Abort()
    {
        set = true;
        if (!m_enable) GiveBack();
    }

    void Park(Button click)
    {
        if (IsButtonDisabled(m_button)) return;
        s_oldButtonDelegates[m_button] = new(click, [.. click.OnClick.All]);
        click.OnClick.Set(OnBtnDisabled);
    }

    void GiveBack()
    {
        if (!s_oldButtonDelegates.Remove(m_button, out var parked) || parked.Button == null) return;
        parked.Button.OnClick.Clear();
        foreach (var work in parked.Work) parked.Button.OnClick.Add(work);
    }

    static void OnBtnDisabled() => GameUI.Message(UIUtility.GetLocal("TUTORIAL/ACTION_DISABLED"));
}

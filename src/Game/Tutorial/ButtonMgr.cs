namespace Quarnel;

public delegate void ButtonActivated(string button);

/// <summary>Knows the game's buttons and elements by name, so that the tutorial can find, forbid and hide them, and hears of every press.</summary>
public sealed class ButtonMgr
{
    sealed class Shared { public ButtonMgr? m_instance; }

    readonly Dictionary<string, GameButton> m_buttons = [];
    readonly Dictionary<string, GameBasicUI> m_uis = [];
    readonly HashSet<string> m_disableButtons = [], m_hideButtons = [];
    ButtonActivated? m_buttonListeners;

    public static ButtonMgr Instance => World.State<Shared>().m_instance ??= new();

    /// <summary>The gate for an object that may carry a named button.</summary>
    public static bool CheckGameButton(Node? obj) => obj.OrNone()?.Get<GameButton>() is not { } button || Instance.NotifyButtonActivate(button.button);

    public void RegisterUI(GameBasicUI ui)
    {
        m_uis[ui.Id] = ui;
        if (IsHideButton(ui.Id)) ui.Node.Active = false;
    }

    /// <param name="removeRepeat">Forgets the name under which the same button stood before.</param>
    public void RegisterButton(GameButton inButton, bool removeRepeat)
    {
        if (removeRepeat && m_buttons.FirstOrDefault(known => ReferenceEquals(known.Value, inButton)).Key is { } before) m_buttons.Remove(before);
        m_buttons[inButton.button] = inButton;
    }

    /// <summary>Asked before anything is done about a press. False forbids it.</summary>
    public bool NotifyButtonActivate(string button)
    {
        if (m_disableButtons.Contains(button)) return false;
        m_buttonListeners?.Invoke(button);
        return true;
    }

    public GameButton? GetButton(string? name) => m_buttons.GetValueOrDefault(name ?? "");

    public GameBasicUI? GetUI(string? id) => m_uis.GetValueOrDefault(id ?? "");

    public void AddButtonListener(ButtonActivated listener) => m_buttonListeners += listener;

    public void RemoveButtonListener(ButtonActivated listener) => m_buttonListeners -= listener;

    public void SetButtonEnable(string name, bool on) => Put(m_disableButtons, name, !on);

    /// <summary>Elements hide themselves when they appear; what shows already stays.</summary>
    public void SetHideButton(string name, bool show) => Put(m_hideButtons, name, !show);

    public bool IsHideButton(string? gameButton) => m_hideButtons.Contains(gameButton ?? "");

    static void Put(HashSet<string> into, string name, bool isIn)
    {
        if (isIn) into.Add(name);
        else into.Remove(name);
    }
}

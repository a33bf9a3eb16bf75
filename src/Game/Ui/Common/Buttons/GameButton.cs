namespace Quarnel;

/// <summary>A button with a name. Screens ask <see cref="ButtonMgr"/> whether it may act.</summary>
public class GameButton : GameBasicUI
{
    public string button = "";

    string m_option = "";

    /// <summary>Whatever the screen wants to know of this button when it is pressed.</summary>
    public string Option { get => m_option; set => m_option = value; }

    /// <summary>Names a button that was made while the game runs.</summary>
    public static void ScriptSetup(Node? obj, string? button)
    {
        if (obj == null || string.IsNullOrEmpty(button)) Log.Warn("GameButton: init invaild target.");
        else obj.GetOrAdd<GameButton>().ScriptAwake(button);
    }

    public static void ScriptSetup(Node? obj, string? button, float boundsScale)
    {
        ScriptSetup(obj, button);
        if (obj.OrNone()?.Get<GameButton>() is { } made) made.boundsScale = boundsScale;
    }

    public override void ScriptAwake(string? but)
    {
        if (string.IsNullOrEmpty(but)) return;
        button = but;
        ButtonMgr.Instance.RegisterButton(this, removeRepeat: true);
        base.ScriptAwake(button);
    }

    protected override void OnCreated() => ScriptAwake(button);

    protected virtual void OnClick() { }
}

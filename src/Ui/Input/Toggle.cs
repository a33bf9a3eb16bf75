namespace Quarnel.Ui;

/// <summary>On or off, alone or as one of a group in which a single one is on.</summary>
public class Toggle : TouchTarget
{
    sealed class Shared { public readonly List<Toggle> Live = []; }

    bool m_value;

    /// <summary>What a click has switched on, its double does not switch off.</summary>
    public Toggle() => Quick = false;

    public HandlerSet<Action> OnChange { get; } = new();

    /// <summary>Toggles of one number switch each other off; 0 stands alone.</summary>
    public int Group { get; set; }

    /// <summary>Shown while it is on.</summary>
    public Widget? Mark { get; set; }
    public string? OnSprite { get; set; }
    public string? OffSprite { get; set; }

    public bool Value { get => m_value; set => Set(value, notify: true); }

    public void Set(bool value, bool notify)
    {
        var hasChanged = value != m_value;
        m_value = value;
        Show();
        if (!hasChanged) return;
        if (value && Group != 0) SwitchOthersOff(notify);
        if (notify) Tell();
    }

    protected internal override void OnTouch(TouchStep step, Touch touch) { }

    protected override void Click()
    {
        if (Group == 0 || !m_value) Value = !m_value;
    }

    protected override void OnCreated() => Show();
    protected override void OnCopied(Component from) => m_value = ((Toggle)from).m_value;
    protected override void OnEnabled() => World.State<Shared>().Live.Add(this);
    protected override void OnDisabled() => World.State<Shared>().Live.Remove(this);

    void SwitchOthersOff(bool notify)
    {
        foreach (var other in World.State<Shared>().Live.ToArray())
            if (other != this && other.Group == Group && other.m_value) other.Set(false, notify);
    }

    void Tell()
    {
        var before = UiInput.CurrentToggle;
        UiInput.CurrentToggle = this;
        OnChange.Raise();
        UiInput.CurrentToggle = before;
    }

    void Show()
    {
        if (Mark is not null) Mark.Alpha = m_value ? 1 : 0;
        if ((m_value ? OnSprite : OffSprite) is { } name && Node.Get<Sprite>() is { } sprite) sprite.SpriteName = name;
    }
}

namespace Quarnel;

/// <summary>One face to choose. It hands its code to whoever holds the picker.</summary>
public sealed class UIEmojiSelectHelper : Component
{
    public Sprite? sprite;
    public Button? btnSelect;

    string m_emojiStr = "";

    public void SetInfo(string name)
    {
        m_emojiStr = $"[{name}]";
        if (sprite == null) return;
        sprite.Atlas = Atlases.With(name);
        sprite.SpriteName = name;
    }

    protected override void OnCreated() => btnSelect.OrNone()?.OnClick.Add(Select);

    void Select() => Node.GetUp<GamePanelChat>()?.HandleEmojiSelected(m_emojiStr);
}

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
        UIUtility.SetImage(sprite, name, UIUtility.ICON_UNKNOWN);
    }

    protected override void OnCreated() => btnSelect.OrNone()?.OnClick.Add(Select);

    void Select() => Node.SendUp("HandleEmojiSelected", m_emojiStr);
}

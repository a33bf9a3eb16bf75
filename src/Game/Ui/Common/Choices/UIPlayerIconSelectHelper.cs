/*
 * Offers one portrait or one frame and reports the choice to the GameScreenPlayer found upwards in
 * the tree. SetInfo makes the tile a portrait and SetFrameIconInfo makes it a frame; the last of
 * these calls decides what a click reports. SetFrameIconInfo also sets up holding, which shows the
 * frame's tip after a delay.
 */
namespace Quarnel;

/// <summary>One portrait, or one frame for it, that the player can choose.</summary>
public sealed class UIPlayerIconSelectHelper : Component
{
    const float HOLD_TIME = 0.5f;

    static readonly Vector3 TIP_PLACE = new(-110, -110, 0);

    public string iconStr = "", iconFrameStr = "";
    public Button? btnTarget;
    public Picture? iconValue, frameIconValue;
    public Node? markObj;

    bool m_pressable, m_isIcon, m_marked;

    public void SetInfo(string value)
    {
        (m_isIcon, iconStr) = (true, value);
        UIUtility.SetTexture(iconValue, value, placeholderAutoReplacement: true);
    }

    public void SetFrameIconInfo(string frameIcon)
    {
        m_isIcon = false;
        InitPress();
        iconFrameStr = frameIcon;
        if (!string.IsNullOrEmpty(frameIcon)) UIUtility.SetTexture(frameIconValue, frameIcon, placeholderAutoReplacement: true);
    }

    public void SetMarked(bool marked)
    {
        m_marked = marked;
        markObj.Show(marked);
    }

    public void InitPress()
    {
        Node.GetOrAdd<Trigger>().WhileHeld(OnPress, OnRelease);
        m_pressable = true;
    }

    protected override void OnCreated() => btnTarget.OrNone()?.OnClick.Add(HandleBtnTargetChange);

    void HandleBtnTargetChange()
    {
        // A marked tile ignores further clicks, so a choice is reported once until
        // SetMarked(false) is called.
        if (m_marked) return;
        SetMarked(true);
        if (m_isIcon) Node.GetUp<GameScreenPlayer>()?.IconSelect(iconStr);
        else Node.GetUp<GameScreenPlayer>()?.IconFrameSelect(iconFrameStr);
    }

    void OnPress()
    {
        if (m_pressable) Call(nameof(HandleShowFrameInfo), HOLD_TIME);
    }

    void OnRelease()
    {
        // If the finger lifts after 0.3 seconds, the call planned for 0.5 is dropped and no tip
        // opens.
        CancelCalls(nameof(HandleShowFrameInfo));
        if (m_pressable) GameUI.Common?.HideToolTips(null);
    }

    void HandleShowFrameInfo()
    {
        // A tile without a frame name, or with one that has no definition, opens no tip.
        if (iconFrameStr == "" || PlayerMgr.GetFrameIconDef(iconFrameStr) is not { } frame) return;
        GameUI.Common?.ShowItemTips(TIP_PLACE, new()
        {
            itemType = UIItemType.Common, name = frame.nameLocTag, icon = frame.frameIcon, useTexture = true, description = UIUtility.GetLocal(frame.descLocTag),
        });
    }
}

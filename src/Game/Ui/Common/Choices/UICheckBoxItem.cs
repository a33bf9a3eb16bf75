/*
 * Keeps one yes-or-no value, shows it by switching between two nodes and reports the player's
 * clicks. SetInfo sets the value and the listener without calling that listener; a click does call
 * it. The listener gets no argument, so it has to read CurrentValue.
 */
namespace Quarnel;

/// <summary>A box to tick.</summary>
public sealed class UICheckBoxItem : Component
{
    static readonly Action NOTHING = static () => { };

    public Button? checkBox;
    public Node? emptyValue, fullValue;

    Action m_callBack = NOTHING;
    bool m_selectedValue;

    public bool CurrentValue => m_selectedValue;

    /// <param name="callback">Hears of the player's changes, until the box is hidden.</param>
    public void SetInfo(bool value, Action? callback)
    {
        (m_selectedValue, m_callBack) = (value, callback ?? NOTHING);
        SetIcon();
    }

    public void SetIcon()
    {
        emptyValue.Show(!m_selectedValue);
        fullValue.Show(m_selectedValue);
    }

    protected override void OnCreated() => checkBox.OrNone()?.OnClick.Add(HandleButtonClick);

    protected override void OnDisabled() => m_callBack = NOTHING;

    void HandleButtonClick()
    {
        m_selectedValue = !m_selectedValue;
        // The value is flipped before the call, so the listener reads the new one. The icons are
        // drawn last and show whatever value the listener leaves behind.
        m_callBack();
        SetIcon();
    }
}

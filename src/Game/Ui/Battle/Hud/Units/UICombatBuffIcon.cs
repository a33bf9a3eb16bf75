/*
 * Draws one buff in the row over a unit on behalf of UICombatBuffHUD, which holds the sprite back
 * with DisableSprite and later fills and enables it.
 */
namespace Quarnel;

/// <summary>The look of a buff in the row over a unit.</summary>
public sealed class UICombatBuffIcon : Component
{
    public Sprite buffIcon = null!;
    public Label buffCount = null!;
    public Node? backgroundBuff, backgroundDebuff;

    /// <summary>Carries the tweens of its pop.</summary>
    public Node? m_animator;

    public bool IsBuff
    {
        get;
        set
        {
            field = value;
            backgroundBuff.Show(value);
            backgroundDebuff.Show(!value);
        }
    }

    public void SetIcon(string? iconName)
    {
        var hasIcon = !string.IsNullOrEmpty(iconName);
        if (hasIcon) UIUtility.SetSprite(buffIcon, iconName);
        buffIcon.Show(hasIcon);
    }

    public void EnableSprite() => buffIcon.Enabled = true;

    public void DisableSprite() => buffIcon.Enabled = false;

    public string GetStackCount() => buffCount.Text;

    public void SetStackCount(int count)
    {
        // Written even for 1, when the label is hidden, because UICombatBuffHUD reads it through
        // GetStackCount and takes an empty text or 0 for an icon not yet drawn.
        buffCount.Text = count.ToString();
        buffCount.Show(count > 1);
    }

    public void Animate() => UIUtility.RestartTweens(m_animator);
}

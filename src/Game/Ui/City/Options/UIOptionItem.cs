/*
 * Shows one option as a row with icon, caption and toggle. SetInfo takes the look from the
 * property's SwitchAttribute, which it must carry; GameDialogOptions reads and writes the value.
 */
using System.Reflection;

namespace Quarnel;

/// <summary>An option with its switch.</summary>
public sealed class UIOptionItem : Component
{
    public Sprite icon = null!;
    public Label caption = null!;
    public Toggle toggle = null!;

    /// <summary>One of <see cref="UserMgr.Switches"/>.</summary>
    public PropertyInfo Option { get; private set; } = null!;

    public void SetInfo(PropertyInfo option)
    {
        Option = option;
        var look = option.GetCustomAttribute<SwitchAttribute>()!;
        icon.SpriteName = look.Icon;
        caption.Text = UIUtility.GetLocal(look.Text);
        toggle.Node.Name = option.Name;
    }
}

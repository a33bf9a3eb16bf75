/*
 * Holds two fixed tables that turn a name into component types, one for elements and one for
 * tweens. Both compare names by exact case: "label" is found, "Label" is not.
 */
using System.Collections.Frozen;

namespace Quarnel.Ui;

/// <summary>The elements of a layout and the components that each one brings.</summary>
static class Tags
{
    /// <summary>
    /// An empty array stands for a known element that brings no component, which is not the same as
    /// a missing key. Callers share these arrays, so none may write to them. A name entered twice
    /// would silently keep its later value.
    /// </summary>
    [ProcessWide("never changed")] public static readonly FrozenDictionary<string, Type[]> Components = new Dictionary<string, Type[]>
    {
        ["node"] = [],
        ["screen"] = [typeof(Panel)],
        ["dialog"] = [typeof(Panel)],
        ["panel"] = [typeof(Panel)],
        ["label"] = [typeof(Label)],
        ["sprite"] = [typeof(Sprite)],
        ["picture"] = [typeof(Picture)],
        ["view3d"] = [typeof(View3D)],
        ["button"] = [typeof(Sprite), typeof(Button)],
        ["toggle"] = [typeof(Sprite), typeof(Toggle)],
        ["slider"] = [typeof(Sprite), typeof(Slider)],
        ["input"] = [typeof(Sprite), typeof(TextInput)],
        ["scroll"] = [typeof(Panel), typeof(ScrollView)],
        ["grid"] = [typeof(Grid)],
        ["table"] = [typeof(Table)],
    }.ToFrozenDictionary();

    public static readonly FrozenDictionary<string, Type> Tweens = new Dictionary<string, Type>
    {
        ["alpha"] = typeof(TweenAlpha),
        ["color"] = typeof(TweenColor),
        ["position"] = typeof(TweenPosition),
        ["rotation"] = typeof(TweenRotation),
        ["scale"] = typeof(TweenScale),
        ["between"] = typeof(TweenBetween),
    }.ToFrozenDictionary();
}

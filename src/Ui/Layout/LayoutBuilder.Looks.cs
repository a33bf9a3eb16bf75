/*
 * Gives a node what goes beyond its place and plain members: text, sprite, helper components,
 * handlers, tweens and added components. Build calls Look once place and members are dealt with,
 * and Add calls AddTween and AddComponent for child elements. FollowSettings uses Write, Show and
 * AddHelper again for settings that changed. Handlers are not bound at once but queued in m_later.
 * A value that does not fit is reported through Tell, and the build goes on.
 */
namespace Quarnel.Ui;

sealed partial class LayoutBuilder
{
    /// <summary>Text and pictures, handlers, and the helpers that have a short word.</summary>
    void Look(Node node, Element element)
    {
        if (node.Get<Label>() is { } label) Write(label, element);
        if (element["sprite"] is { } sprite) Show(node, element, sprite);
        else if (node.Get<Sprite>() is { } empty) empty.Atlas = Atlases.All.FirstOrDefault();      // for code that only names the sprite
        foreach (var setting in element.Settings) if (setting.Shape == ScreenShape.Any) AddHelper(node, element, setting);
        // Wired even when the node has no Button: Handle then gets null and can report it.
        if (element["click"] is { } click) Wire(node, element, click, node.Get<Button>()?.OnClick);
        if (element["change"] is { } change) Wire(node, element, change, ChangeOf(node));
    }

    static HandlerSet<Action>? ChangeOf(Node node) =>
        node.Get<Toggle>()?.OnChange ?? node.Get<Slider>()?.OnChange ?? node.Get<TextInput>()?.OnChange;

    /// <summary>
    /// A loose example gets a mistake instead of a handler. Otherwise the binding waits in m_later,
    /// because Handle searches components and an add element further down may still bring the one
    /// with the method.
    /// </summary>
    void Wire(Node node, Element element, string method, HandlerSet<Action>? handlers)
    {
        if (isLoose) Tell(element.Wrong($"copies lose '{method}()': let the template's field be a Template"));
        else m_later.Add(() => Handle(node, element, method, handlers));
    }

    void Write(Label label, Element element)
    {
        var text = element["text"] ?? (Layouts.ShowsSamples ? element["sample"] : null);
        if (text is null) return;
        if (!text.StartsWith('@')) label.Text = text;
        else if (IsText(text[1..], element)) label.Key = text[1..];
    }

    /// <summary>"@KEY" stands for a text also where no label keeps the key.</summary>
    string Translated(string text, Element element) => text.StartsWith('@') && IsText(text[1..], element) ? Locale.Text(text[1..]) ?? text : text;

    bool IsText(string key, Element element)
    {
        // While no language is set the key is not looked up and passes.
        if (Locale.Language == "" || Locale.Find(key, out _)) return true;
        Tell(element.Wrong($"no text '{key}'"));
        return false;
    }

    void Show(Node node, Element element, string name)
    {
        if (node.Get<Sprite>() is not { } sprite)
        {
            Tell(element.Wrong($"<{element.Tag}> shows no sprite"));
            return;
        }
        var atlas = Atlases.With(name);
        if (atlas is null && Atlases.All.Count > 0) Tell(element.Wrong($"no sprite '{name}'"));     // a World without pictures keeps the names
        sprite.Atlas = atlas;
        sprite.SpriteName = name;
        // Would override the size that the layout gives, so it runs only when neither size nor
        // fill is there.
        if (element["size"] is null && element["fill"] is null) sprite.MakePixelPerfect();
    }

    void AddHelper(Node node, Element element, Setting setting)
    {
        if (Helpers.ALL.FirstOrDefault(helper => helper.Name == setting.Name) is not { Class: not null } helper) return;
        if (helper.Field is null && setting.Value == "0") return;       // a style would give it
        if (index.Class(helper.Class) is not { } type) return;      // the game brings them, and the toolkit runs without it too
        // Takes a component that is there already, since FollowSettings comes here again when the
        // value changes and would otherwise add a second one.
        var component = node.Get(type) ?? node.Add(type);
        // Without a field, the presence of the component is the whole effect.
        if (helper.Field is null) return;
        var field = Member.Find(component.GetType(), helper.Field);
        if (field is not null && new Values(index).Read(field.Type, setting.Value) is { } value) field.Set(component, value);
        else Tell(element.Wrong($"{setting.Name}: '{setting.Value}' does not fit {helper.Class}.{helper.Field}"));
    }

    /// <summary>Binds a handler that the layout names: the method of the nearest component here or above.</summary>
    void Handle(Node node, Element element, string method, HandlerSet<Action>? handlers)
    {
        for (var at = node; at is not null; at = at.Parent)
            foreach (var component in at.Components)
                if (Member.Method(component.GetType(), method) is { } found)
                {
                    // The nearest match ends the search even when there is nothing to bind it to;
                    // components further up are not tried.
                    if (handlers is null) Tell(element.Wrong($"<{element.Tag}> calls no '{method}()'"));
                    handlers?.Add(found.CreateDelegate<Action>(component));
                    return;
                }
        Tell(element.Wrong($"no '{method}()' on the classes round it"));
    }

    void AddTween(Node node, Element element, Component? owner)
    {
        if (element["kind"] is not { } kind || !Tags.Tweens.TryGetValue(kind, out var type))
        {
            Tell(element.Wrong($"no tween '{element["kind"]}': {string.Join(", ", Tags.Tweens.Keys)}"));
            return;
        }
        var tween = (WidgetTween)node.Add(type);
        tween.Enabled = element["auto"] == "1";
        if (element["time"] is { } time)
        {
            // Exactly one number fits; with none or several the tween keeps the Duration it had,
            // and the mistake is told.
            if (Values.Numbers(time) is [var seconds]) tween.Duration = seconds;
            else Tell(element.Wrong($"time: '{time}' is no number"));
        }
        Fill(tween, element, node, static name => name is "f" or "kind" or "auto" or "time");
        Bind(element, node, owner, null);
    }

    void AddComponent(Node node, Element element, Component? owner)
    {
        // AddClass has already reported an unknown class, so null just ends the work here.
        if (element["c"] is not { } name || AddClass(node, element, name) is not { } made) return;
        Fill(made, element, node, static name => name is "f" or "c");
        Bind(element, node, owner, null);
    }
}

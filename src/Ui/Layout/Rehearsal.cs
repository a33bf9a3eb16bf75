namespace Quarnel.Ui;

/// <summary>Does for a hidden view what would hold up its first frame. Nothing of the game runs, and the view stays as it was.</summary>
public static class Rehearsal
{
    const string MARKUP = "[F0C24B]a[-] [b]b[/b]";      // reading it is compiled at the first time

    /// <summary>Its children and texts are laid out and each of its templates is made once; another thread draws its letters.</summary>
    public static void Run(Node hidden)
    {
        if (!World.Current.Frame.IsDrawn) return;
        Shaper.Shape(MARKUP, Fonts.TEXT, bold: false, hasMarkup: true);
        foreach (var component in hidden.GetAllDown<Component>(inactiveToo: true))
        {
            if (component is Widget widget) TryFilling(widget);
            else if (component is Arrangement arrangement) arrangement.Reposition();
            else if (component.GetType().Assembly != typeof(Rehearsal).Assembly) TryTemplates(component, hidden);
        }
    }

    /// <summary>Texts stay shaped and the room for the picture stays; the picture itself is made again when it shows.</summary>
    static void TryFilling(Widget widget)
    {
        (widget as Label)?.ExpectLetters();
        widget.Fill();
        widget.HasChanged = true;
    }

    static void TryTemplates(Component owner, Node hidden)
    {
        foreach (var member in Member.All(owner.GetType()))
        {
            var made = member.Get(owner) switch
            {
                Template template => template.Make(hidden),
                Node { Parent: null } example => example.Copy(hidden),
                _ => null,
            };
            if (made is null) continue;
            foreach (var label in made.GetAllDown<Label>(inactiveToo: true)) label.ExpectLetters();
            Node.DestroyNow(made);
        }
    }
}

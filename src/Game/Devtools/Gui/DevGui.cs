namespace Quarnel;

/// <summary>How a line or button of a developer's scene looks. The size of its letters is in pixels.</summary>
public sealed record GuiStyle(Vector4 Color, int FontSize = 16, Align Align = Align.Center);

/// <summary>
/// Texts and buttons that a developer's scene names anew in each frame, in pixels from the top left corner. What it no longer names is gone.
/// To be called in <see cref="Component.OnLateFrame"/>.
/// </summary>
public static class DevGui
{
    const int ROOT_INDEX = 9;

    sealed class Shared { public Layer? Layer; }

    sealed class Layer : Component
    {
        public readonly Pool Labels = new("DevLabel"), Buttons = new("DevButton");

        protected override void OnCreated()
        {
            Node.Add<Panel>();
            World.Current.Frame.On(Phase.Layout, HideRest);
        }

        protected override void OnDestroyed() => World.Current.Frame.Off(Phase.Layout, HideRest);

        void HideRest()
        {
            Labels.HideRest();
            Buttons.HideRest();
        }
    }

    sealed class Pool(string layout)
    {
        readonly List<Item> m_items = [];
        int m_used;

        public Item Take(Node root)
        {
            if (m_used == m_items.Count) m_items.Add(new(Layouts.Make(layout, root)));
            var item = m_items[m_used++];
            item.Node.Active = true;
            return item;
        }

        public void HideRest()
        {
            for (var i = m_used; i < m_items.Count; i++) m_items[i].Hide();
            m_used = 0;
        }
    }

    sealed class Item
    {
        readonly Label m_label;
        bool m_wasClicked;

        public Item(Node node)
        {
            Node = node;
            m_label = node.GetDown<Label>(inactiveToo: true)!;
            node.Get<Button>()?.OnClick.Add(() => m_wasClicked = true);
        }

        public Node Node { get; }

        public void Hide()
        {
            Node.Active = false;
            m_wasClicked = false;
        }

        public bool TakeClick()
        {
            var wasClicked = m_wasClicked;
            m_wasClicked = false;
            return wasClicked;
        }

        public void Show(Rect place, string text, GuiStyle style)
        {
            var widget = Node.Get<Widget>()!;
            var unit = Ui.Root.PixelsPerUnit;
            widget.Width = (int)(place.Width / unit);
            widget.Height = (int)(place.Height / unit);
            Node.LocalPosition = new(Ui.Root.FromPixels(new((place.Left + place.Right) / 2, Screen.Height - (place.Bottom + place.Top) / 2)), 0);
            m_label.Text = text;
            m_label.Color = style.Color;
            m_label.FontSize = (int)(style.FontSize / unit);
            m_label.Align = style.Align;
        }
    }

    static Layer L => World.State<Shared>().Layer.OrNone() ?? (World.State<Shared>().Layer = Ui.Root.Make("DevGui", ROOT_INDEX).Node.Add<Layer>());

    /// <summary>A rectangle by its upper left corner.</summary>
    public static Rect At(float x, float y, float width, float height) => new(x, y, width, height);

    public static void Label(Rect place, string text, GuiStyle style) => L.Labels.Take(L.Node).Show(place, text, style);

    /// <summary>Answers whether it was clicked since the last frame.</summary>
    public static bool Button(Rect place, string text, GuiStyle style)
    {
        var item = L.Buttons.Take(L.Node);
        item.Show(place, text, style);
        return item.TakeClick();
    }
}

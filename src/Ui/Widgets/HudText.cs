using System.Globalization;

namespace Quarnel.Ui;

/// <summary>Texts that pop up over a point, rise and fade: damage, gains, refusals. Their widgets are used again.</summary>
public abstract class HudText : Component
{
    const float POP = 0.15f, RISE = 1.2f, HEIGHT = 90, FADE = 0.6f;     // seconds and canvas units

    public string Font { get; set; } = Fonts.TITLE;
    public int FontSize { get; set; } = 40;
    public bool Bold { get; set; }
    public Gradient? Gradient { get; set; }
    public Effect Effect { get; set; }

    /// <summary>When more are on screen, the oldest goes at once.</summary>
    public int MostAtOnce { get; set; } = int.MaxValue;

    /// <summary>Any text is on screen.</summary>
    public bool IsVisible => Live.Count > 0;

    /// <summary>On screen, the latest last.</summary>
    protected List<HudEntry> Live { get; } = [];

    /// <summary>To be used again.</summary>
    protected List<HudEntry> Spare { get; } = [];

    /// <summary>Numbers the widgets of new entries.</summary>
    protected int Counter { get; set; }

    /// <summary>Shows a number, a text or, for a buff, the sprite of that name, with an icon on either side.</summary>
    public void Add(object obj, Vector4 color, float stay, string? icon, string? restrainIcon, bool buffIcon)
    {
        var entry = Create();
        entry.Stay = stay;
        entry.Label.Color = color;
        var number = NumberOf(obj);
        var isSprite = buffIcon && number is null;
        entry.Label.Text = isSprite ? "" : number ?? obj.ToString() ?? "";
        if (entry.Sprite is { } sprite)
        {
            sprite.Node.Active = isSprite;
            sprite.Depth = entry.Label.Depth == int.MaxValue ? int.MaxValue : entry.Label.Depth + 1;
            if (isSprite) ShowImage(sprite, obj.ToString() ?? "");
        }
        if (!string.IsNullOrEmpty(restrainIcon)) entry.Label.Text = $"[b]{entry.Label.Text}[/b]";
        ShowIcon(entry, entry.Icon, icon, side: -1);
        ShowIcon(entry, entry.RestrainIcon, restrainIcon, side: 1);
        Move();
    }

    /// <summary>An entry that stands in <see cref="Live"/>, from <see cref="Spare"/> if there is one.</summary>
    protected virtual HudEntry Create()
    {
        var entry = Spare.Count > 0 ? Spare[^1] : Make();
        Spare.Remove(entry);
        entry.Time = World.Current.Time.RealNow;
        entry.Offset = 0;
        entry.Label.Node.Active = true;
        if (Live.Count >= MostAtOnce) Retire(0);
        Live.Add(entry);
        return entry;
    }

    /// <summary>Shows the picture of that name on a sprite or picture.</summary>
    protected abstract void ShowImage(Widget on, string name);

    protected override void OnFrame() => Move();

    protected override void OnDisabled()
    {
        while (Live.Count > 0) Retire(Live.Count - 1);
    }

    static string? NumberOf(object obj)
    {
        if (obj is not (int or long or float or double or short or byte or uint)) return null;
        var number = Math.Round(Convert.ToDouble(obj, CultureInfo.InvariantCulture));
        return (number < 0 ? "" : "+") + number.ToString(CultureInfo.InvariantCulture);
    }

    HudEntry Make()
    {
        var label = new Node($"{Counter++}", Node) { Layer = Node.Layer, LocalScale = new(0.001f) }.Add<Label>();
        label.Font = Font;
        label.FontSize = FontSize;
        label.Bold = Bold;
        label.Gradient = Gradient;
        label.Effect = Effect;
        label.Overflow = Overflow.ResizeFree;
        label.Depth = int.MaxValue;
        return new() { Label = label };
    }

    void ShowIcon(HudEntry entry, Picture? picture, string? name, int side)
    {
        if (picture is null) return;
        picture.Node.Active = !string.IsNullOrEmpty(name);
        if (string.IsNullOrEmpty(name)) return;
        ShowImage(picture, name);
        picture.Node.LocalPosition = new(side * (FontSize + entry.Label.Width) / 2f, 2, 0);
    }

    /// <summary>Newer texts push older ones up.</summary>
    void Move()
    {
        var floor = 0f;
        for (var i = Live.Count - 1; i >= 0; i--)
        {
            var entry = Live[i];
            var age = (float)(World.Current.Time.RealNow - entry.Time);
            var risen = age - entry.Stay;
            if (risen >= RISE)
            {
                Retire(i);
                continue;
            }
            var scale = Math.Clamp(age / POP, 0.001f, 1);
            entry.Offset = Math.Max(Math.Max(floor, entry.Offset), HEIGHT * Math.Clamp(risen / RISE, 0, 1));
            floor = entry.Offset + MathF.Round(entry.Label.Height * scale);
            entry.Place(new(entry.Side, entry.Offset, 0), scale, Math.Clamp((RISE - risen) / FADE, 0, 1));
        }
    }

    void Retire(int at)
    {
        var entry = Live[at];
        Live.RemoveAt(at);
        Spare.Add(entry);
        entry.Label.Node.Active = false;
        if (entry.Sprite is { } sprite) sprite.Node.Active = false;
    }
}

public class HudEntry
{
    public double Time { get; set; }        // real seconds when it appeared
    public float Stay { get; set; }         // seconds before it rises
    public float Offset { get; set; }       // up
    public float Side { get; set; }
    public float Value { get; set; }
    public required Label Label { get; init; }
    public Picture? Icon { get; set; }
    public Picture? RestrainIcon { get; set; }
    public Sprite? Sprite { get; set; }

    internal void Place(Vector3 at, float scale, float alpha)
    {
        Label.Node.LocalPosition = at;
        Label.Node.LocalScale = new(scale);
        Label.Alpha = alpha;
        if (Sprite is not { } sprite) return;
        sprite.Node.LocalPosition = at;
        sprite.Node.LocalScale = new(scale);
        sprite.Alpha = alpha;
    }
}

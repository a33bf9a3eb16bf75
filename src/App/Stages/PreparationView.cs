/*
 * Shows a start picture from widgets under the given root, with every texture but the town's
 * painted pixel by pixel in code. The constructor makes all widgets at once; the name and the town
 * begin with alpha 0 until ShowName and ShowTown fill them and fade them in. Whatever depends on
 * the window's size stays at zero until Fit is called, so Fit belongs after the constructor and
 * after each change of size. Line and ShowProgress touch only the foot.
 */
using System.Numerics;
using Quarnel.Engine;
using Quarnel.Ui;

namespace Quarnel.Cli;

/// <summary>
/// The look of the first start, made of nothing: no layout, skin or picture is built yet. A Spark shines where the town's will be,
/// and the rest stands where the title screen has it, so that the one becomes the other.
/// </summary>
sealed class PreparationView
{
    const int BAR_WIDTH = 1200, FOOT_HEIGHT = 330;

    /// <summary>
    /// At a height of 1080 this is 26 to the right of the middle and 147 above it.
    /// </summary>
    static readonly Vector3 TOWN_SPARK = new(.024f, .136f, 0);      // in heights of the picture, from its middle
    static readonly Vector4 TEXT = Colours.Parse("F6E3B8");
    static readonly Vector4 BRASS = Colours.Parse("D9A441");
    static readonly Vector4 DEEP = Colours.Parse("17101D");
    static readonly Vector4 GOLD = Colours.Parse("FFD98A");

    readonly Node m_root, m_spark, m_foot;
    readonly Picture m_sky, m_town, m_shade, m_filling;
    readonly Label m_name, m_line, m_percent;

    public PreparationView(Node root)
    {
        m_root = root;
        m_sky = Put(root, Painted(192, 108, Dusk), default, default, Colours.White);
        m_spark = Put(root, Painted(256, 256, Spark), new(0, 130), new(760), GOLD).Node;
        Tween.Scale(m_spark, new(1.08f), 1.6f).Eased(Ease.SineInOut).Repeated(TweenRepeat.BackAndForth);
        m_town = Put(root, null, default, default, Colours.White with { W = 0 });
        m_name = Write(root, "", 270, default, 1800, Colours.White with { W = 0 });

        m_foot = new("Foot", root) { Layer = root.Layer };
        // The alpha grows from the top row to the bottom one. Centred at half its height, the
        // shade reaches from the foot's origin up to FOOT_HEIGHT.
        m_shade = Put(m_foot, Painted(1, 64, at => DEEP with { W = at.Y * .94f }), new(0, FOOT_HEIGHT / 2), default, Colours.White);
        var plain = Painted(1, 1, _ => Colours.White);
        Put(m_foot, plain, new(0, 78), new(BAR_WIDTH, 20), BRASS);
        // 4 less each way leaves a brass rim of 2 on every side, and the filling below leaves 3
        // more of the dark.
        Put(m_foot, plain, new(0, 78), new(BAR_WIDTH - 4, 16), DEEP);
        var embers = Painted(64, 1, at => Vector4.Lerp(Colours.Parse("D9672F"), GOLD, at.X));
        m_filling = Put(m_foot, embers, new(0, 78), new(BAR_WIDTH - 10, 10), Colours.White);
        m_line = Write(m_foot, "", 34, new(0, 124), BAR_WIDTH, TEXT);
        // Shares place and width with the line; only the alignments set next keep the two texts
        // apart, as Write centres.
        m_percent = Write(m_foot, "", 34, new(0, 124), BAR_WIDTH, TEXT);
        m_line.Align = Align.Left;
        m_percent.Align = Align.Right;
        const string ADVICE = "Quarnel is carved on this machine, once. If you close the window, it goes on from here next time.";
        Write(m_foot, ADVICE, 26, new(0, 38), 2000, Colours.Parse("B9A58C"));
        ShowProgress(0);
    }

    public string Line { set => m_line.Text = value; }

    /// <summary>
    /// Expects 0 to 1. The cast cuts, so .999 still reads 99% and 100% appears only at the very
    /// end.
    /// </summary>
    public void ShowProgress(float share)
    {
        m_filling.FillAmount = share;
        m_percent.Text = $"{(int)(share * 100)}%";
    }

    /// <summary>
    /// Font, text and effect are set while the alpha is still 0, so the name is never seen half
    /// dressed.
    /// </summary>
    public void ShowName()
    {
        m_name.Font = Fonts.TITLE;
        m_name.Text = "Quarnel";
        m_name.Gradient = new(Colours.Parse("FFF6DE"), Colours.Parse("EFCF93"));
        m_name.Effect = Effect.Outline(Colours.Parse("2A1630"), 9);
        FadeIn(m_name, 1);
    }

    public void ShowTown(Texture town)
    {
        m_town.MainTexture = town;
        // The endless pulse has to end first, or it would go on setting the scale against the
        // tween below.
        Tween.Stop(m_spark);
        Tween.Move(m_spark, TOWN_SPARK * Root.ActiveHeight, 1, isLocal: true).Eased(Ease.SineInOut);
        Tween.Scale(m_spark, new(.6f), 1).Eased(Ease.SineInOut);
        // Sky and spark go only when the town is opaque; sooner, there would be nothing behind it.
        FadeIn(m_town, 2.5f).After(.5f).Then(() => m_sky.Node.Active = m_spark.Active = false);
    }

    public void Fit()
    {
        var (width, height) = (Root.ActiveWidth, Root.ActiveHeight);
        m_sky.Width = width;
        m_sky.Height = height;
        m_town.Width = width;
        m_town.Height = height;
        m_shade.Width = width;
        m_shade.Height = FOOT_HEIGHT;
        m_sky.Cover();
        m_town.Cover();
        // The foot's origin is the lower edge, -540 at a height of 1080, and its children count
        // upwards from there.
        m_foot.LocalPosition = new(0, -height / 2f, 0);
        m_name.Node.LocalPosition = new(0, height * .326f, 0);
    }

    Tween FadeIn(Widget widget, float seconds) => Tween.Value(m_root, 0, 1, seconds, alpha => widget.Alpha = alpha).Eased(Ease.SineInOut);

    /// <summary>The sky over an empty sea.</summary>
    static Vector4 Dusk(Vector2 at)
    {
        // Brightest at .56 of the height, and it fades faster below: .2 above leaves .30, .2 below
        // .11. The left and right edges keep 45% of it.
        var horizon = MathF.Exp(-MathF.Abs(at.Y - .56f) * (at.Y < .56f ? 6 : 11)) * (1 - MathF.Pow(at.X - .5f, 2) * 2.2f);
        return Vector4.Lerp(Colours.Parse("1A1540"), Colours.Parse("B8607A"), horizon);
    }

    /// <summary>Four points, each with a light and a dark side, in their halo.</summary>
    static Vector4 Spark(Vector2 at)
    {
        var from = at * 2 - Vector2.One;
        var along = MathF.Max(MathF.Abs(from.X), MathF.Abs(from.Y));
        var across = MathF.Min(MathF.Abs(from.X), MathF.Abs(from.Y));
        // The edge lies where along + 2.9 * across is .36: .36 out on an axis, but only .09 on a
        // diagonal, which makes the points. The factor 42 softens it over about three of 256
        // pixels.
        var inside = Math.Clamp((.36f - along - across * 2.9f) * 42, 0, 1);
        // The corners are farther than 1 from the middle, so Max keeps the power from turning
        // negative there.
        var halo = MathF.Pow(MathF.Max(1 - from.Length(), 0), 3) * .9f;
        // Each point is split along its axis: (.2, .05) is lit, (.2, -.05) is dark.
        var isLit = from.X * from.Y > 0 == MathF.Abs(from.X) > MathF.Abs(from.Y);
        return Vector4.Lerp(new(1, .78f, .62f, halo), isLit ? Vector4.One : new(.96f, .8f, .55f, 1), inside);
    }

    /// <summary>Asks for each pixel's colour, from 0, 0 at the top left to 1, 1.</summary>
    static Texture Painted(int width, int height, Func<Vector2, Vector4> colour)
    {
        var pixels = new byte[width * height * 4];
        for (var i = 0; i < width * height; i++)
        {
            // Asks at the pixel's middle, so a picture one pixel wide gets .5. The colour must
            // stay within 0 to 1, as the cast to byte does not clamp.
            var value = colour(new((i % width + .5f) / width, (i / width + .5f) / height)) * 255;
            for (var c = 0; c < 4; c++) pixels[i * 4 + c] = (byte)value[c];
        }
        return new(width, height, TextureFormat.Rgba8, pixels);
    }

    static Picture Put(Node parent, Texture? texture, Vector2 at, Vector2 size, Vector4 colour)
    {
        var picture = Make<Picture>(parent, at, size, colour);
        picture.MainTexture = texture;
        return picture;
    }

    static Label Write(Node parent, string text, int fontSize, Vector2 at, int width, Vector4 colour)
    {
        var label = Make<Label>(parent, at, new(width, fontSize * 1.34f), colour);
        label.Text = text;
        label.FontSize = fontSize;
        label.Align = Align.Center;
        return label;
    }

    /// <summary>
    /// The layer comes from the parent, so a node between must pass it on, as the foot does. Sizes
    /// are cut to whole numbers.
    /// </summary>
    static T Make<T>(Node parent, Vector2 at, Vector2 size, Vector4 colour) where T : Widget, new()
    {
        var widget = new Node(typeof(T).Name, parent) { Layer = parent.Layer, LocalPosition = new(at, 0) }.Add<T>();
        widget.Width = (int)size.X;
        widget.Height = (int)size.Y;
        widget.Color = colour;
        return widget;
    }
}

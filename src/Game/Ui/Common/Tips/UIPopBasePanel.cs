namespace Quarnel;

/// <summary>A small panel beside what the player holds a finger on. It stays on the screen.</summary>
public class UIPopBasePanel : Component
{
    public int offsetY = 210, offsetX;          // from the place that is asked for
    public int leftMargin = 690, rightMargin = 110, topMargin = 50, bottomMargin = 50;      // from the panel's node to its sides

    public void SetPopPosition(float x, float y, float z)
    {
        UIUtility.UpdateScreen(Node);
        Node.LocalPosition = new(Keep(x + offsetX, UIUtility.ScreenWidth / 2, leftMargin, rightMargin), Keep(y + offsetY, UIUtility.ScreenHeight / 2, bottomMargin, topMargin), z);
    }

    public void SetPopPosition(Vector3 place) => SetPopPosition(place.X, place.Y, place.Z);

    /// <summary>On a screen too small for both margins the low side wins.</summary>
    static float Keep(float at, int half, int low, int high) => Math.Max(Math.Min(at, half - high), low - half);

    private protected static void Picture(Node? on, string? name)
    {
        if (on != null) UIUtility.SetImage(on, name);
    }

    private protected static void ShowIcon(Node? on, string? name)
    {
        on.Show(!string.IsNullOrEmpty(name));
        if (!string.IsNullOrEmpty(name)) Picture(on, name);
    }

    /// <summary>A long text gets smaller letters, a short one as many lines as it needs.</summary>
    private protected static void Describe(Label label, string text, int width, int fontSize, int lines)
    {
        label.Text = text;
        label.FontSize = fontSize;
        label.Width = width;
        if (text.Length > (float)width / fontSize * 2 * (lines - 1))
        {
            label.Overflow = Overflow.Shrink;
            label.Height = lines * (fontSize + label.SpacingY);
            label.Height = Math.Min(label.Height, (int)MathF.Ceiling(label.PrintedSize.Y));
        }
        else label.Overflow = Overflow.ResizeHeight;
    }
}

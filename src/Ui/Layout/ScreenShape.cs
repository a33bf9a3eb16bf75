namespace Quarnel.Ui;

/// <summary>The classes of screens for which a layout may give values of their own.</summary>
public enum ScreenShape : byte { Any, Narrow, XWide }

static class ScreenShapes
{
    const float NARROW = 3f / 2, XWIDE = 2;

    public static ScreenShape Now => Of((float)Screen.Width / Screen.Height);

    public static ScreenShape Of(float aspect) => aspect < NARROW ? ScreenShape.Narrow : aspect >= XWIDE ? ScreenShape.XWide : ScreenShape.Any;
}

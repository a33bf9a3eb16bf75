namespace Quarnel;

public static class UILabelSizeHelper
{
    const int SPARE = 10, SMALLEST = 10;

    /// <summary>Finds the largest letters with which a text is not higher than it may be.</summary>
    public static void SetLabelFontSize(Label? label, int maxHeight, int defaultFontSize)
    {
        if (label == null) return;
        label.FontSize = defaultFontSize;
        if (label.Height <= maxHeight - SPARE) return;
        var (fits, tooLarge) = (SMALLEST, defaultFontSize);
        while (tooLarge - fits > 1)
        {
            label.FontSize = (fits + tooLarge) / 2;
            if (label.Height <= maxHeight - SPARE) fits = label.FontSize;
            else tooLarge = label.FontSize;
        }
        label.FontSize = fits;
    }
}

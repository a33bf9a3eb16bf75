using Quarnel.Ui.Testing;

namespace Quarnel.Tests;

/// <summary>A World with a screen of 1920 x 1080 on which layouts of this assembly can be shown.</summary>
public abstract class UiTest : WorldTest
{
    protected UiTest()
    {
        Layouts.Use(typeof(UiTest).Assembly);
        Ui = new();
    }

    protected UiHost Ui { get; }
}

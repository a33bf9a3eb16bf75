using Quarnel.Cli;

namespace Quarnel.Tests;

public sealed class WarmUpTests
{
    /// <summary>In the program nobody would hear of a failure: dialogs would only open more slowly.</summary>
    [Fact]
    public void What_a_dialog_calls_when_it_opens_is_made_ready_but_not_what_its_buttons_do()
    {
        var ready = WarmUp.Views().Select(static method => (method.DeclaringType, method.Name)).ToHashSet();

        Assert.Contains((typeof(GameDialogOptions), "ShowTimeZone"), ready);
        Assert.Contains((typeof(List<QAccount.Type>), "Contains"), ready);
        Assert.DoesNotContain((typeof(GameDialogOptions), "HandleBtnTimeZoneClick"), ready);
    }
}

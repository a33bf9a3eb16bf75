/*
 * Plays the mixer through SDL's audio driver of a given name, once with a device from the start
 * and once with none until Open is called again.
 */
using Quarnel.Desktop;
using SDL;

namespace Quarnel.Tests;

public sealed class SoundOutputTests : WorldTest
{
    [Theory]
    [InlineData("dummy", true)]
    [InlineData("none of that name", false)]
    public void Sound_flows_with_a_device_and_is_silent_until_there_is_one(string driver, bool hasDevice)
    {
        Choose(driver);
        using var output = new SoundOutput(SoundMixer.Current);
        Assert.Equal(hasDevice, output.HasDevice);
        // Without a device the wait must run its full 50 ms.
        Assert.Equal(hasDevice, SpinWait.SpinUntil(() => output.Played > 0, hasDevice ? 5000 : 50));

        Choose("dummy");
        output.Open();
        Assert.True(SpinWait.SpinUntil(() => output.Played > 0, 5000));
    }

    static void Choose(string driver) => SDL3.SDL_SetHintWithPriority(SDL3.SDL_HINT_AUDIO_DRIVER, driver, SDL_HintPriority.SDL_HINT_OVERRIDE);
}

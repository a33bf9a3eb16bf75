/*
 * Checks the order and places of pictures in UILoadingPicSlider by reading the X of its active
 * children at moments of rest.
 */
namespace Quarnel.Tests;

public sealed class PicSliderTests : WorldTest
{
    /// <summary>
    /// At X, 0 is on show, 9 idle, 5 prepared and -5 gone. "-5 0 9" thus means the first has left,
    /// the second is shown and the third waits.
    /// </summary>
    [Theory]
    [InlineData(3, true, "0 9 9", "-5 0 9", "-5 -5 0", "0 -5 -5")]
    [InlineData(2, false, "5 9", "0 9", "-5 0", "0 -5")]
    [InlineData(1, true, "0", "0")]
    [InlineData(0, true, "", "")]
    public void Pictures_take_turns_and_begin_anew_when_shown_again(int count, bool firstOnStart, params string[] places)
    {
        var slider = new Node("Slider") { Active = false }.Add<UILoadingPicSlider>();
        slider.template = new Node("Template", slider.Node).Add<Picture>();
        // The leading null must be passed over: with a count of 0 no picture appears.
        slider.slideTextures = [null, .. Enumerable.Range(0, count).Select(_ => new Texture(1, 1))];
        (slider.interval, slider.moveTime, slider.firstTextureOnStart) = (2, .5f, firstOnStart);
        (slider.idleLocalPosition.X, slider.prepareLocalPosition.X, slider.exitLocalPosition.X) = (9, 5, -5);

        for (var showing = 0; showing < 2; showing++)
        {
            slider.Node.Active = true;
            Step(12);
            foreach (var expected in places)
            {
                Assert.Equal(expected, string.Join(' ', slider.Node.Children.Where(child => child.Active).Select(child => child.LocalPosition.X)));
                // At about a tenth of a second a step, this just exceeds 2 s of rest plus .5 s of
                // moving, so each look falls between two moves.
                Step(26);
            }
            slider.Node.Active = false;
        }
    }
}

/*
 * Checks how UIScreenBlur puts a still, blurred picture of the scene behind dialogs. The
 * constructor builds a main camera and an overlay with the picture. Init announces a dialog, a
 * step lets the camera draw once and rest, and the camera runs again when the last dialog is
 * closed or hidden.
 */
namespace Quarnel.Tests;

public sealed class BlurTests : InterfaceTest
{
    readonly Camera m_camera;

    public BlurTests()
    {
        // The tag makes this the main camera.
        m_camera = new Node("eye") { Tag = Camera.MAIN_TAG }.Add<Camera>();
        Screen.Resize(1334, 750);
        Begin();
        // Stays inactive until blur and picture are in place, so that nothing wakes up half built.
        var overlay = new Node("overlay") { Active = false }.Add<GameUICommon>();
        overlay.screenBlur = new Node("blur", overlay.Node) { Active = false }.Add<UIPanelScreenBlur>();
        overlay.screenBlur.texture = new Node("picture", overlay.screenBlur.Node).Add<Picture>();
        Objects.common = overlay;
        overlay.Node.Active = true;
    }

    [Fact]
    public void The_scene_rests_behind_one_blurred_picture_until_the_last_dialog_is_gone()
    {
        var (first, second) = (new Node("first"), new Node("second"));
        UIScreenBlur.Init(first);
        // The picture has half the window's size: 1334 by 750 gives 667 by 375. The camera is
        // still on, as it has yet to draw it.
        Assert.Equal((667, 375, true), (m_camera.Target!.Width, m_camera.Target.Height, m_camera.Enabled));
        Step();
        Assert.False(m_camera.Enabled);

        UIScreenBlur.Init(second);
        // One dialog is gone but the second still needs the picture, so the camera must stay off.
        first.Active = false;
        Step();
        Assert.False(m_camera.Enabled);

        UIScreenBlur.Fini(second);
        Assert.Equal((true, null, 0), (m_camera.Enabled, m_camera.Target, m_camera.Blur));
    }

    [Fact]
    public void Whoever_comes_back_to_the_window_finds_the_scene_behind_a_dialog_that_came_meanwhile()
    {
        Host.Current.Minimize();
        UIScreenBlur.Init(new Node("dialog"));
        Step(2);
        // Nothing is drawn in a minimized window, so the camera must not rest before it has made
        // its picture.
        Assert.True(m_camera.Enabled);
        ((QuietHost)Host.Current).IsHidden = false;
        Step();
        Assert.False(m_camera.Enabled);
    }

    [Fact]
    public void The_picture_has_the_shape_that_the_window_has_now()
    {
        var dialog = new Node("dialog");
        UIScreenBlur.Init(dialog);
        dialog.Active = false;
        Screen.Resize(1000, 750);

        // Shown again after the resize, the dialog needs a new picture: half of 1000 is 500.
        dialog.Active = true;

        Assert.Equal(500, m_camera.Target!.Width);
        Assert.Same(m_camera.Target, Objects.common!.screenBlur!.texture!.MainTexture);
    }

    [Fact]
    public void A_dialog_that_closes_at_once_leaves_the_scene_alone()
    {
        var dialog = new Node("dialog");
        UIScreenBlur.Init(dialog);
        // Closed before the first step, so the camera must not be switched off afterwards with
        // nobody to wake it.
        dialog.Active = false;
        Step(2);
        Assert.True(m_camera.Enabled);
    }

    [Fact]
    public void The_quality_settings_can_take_it_away_and_bring_it_back()
    {
        UIScreenBlur.Init(new Node("dialog"));
        Step();
        // The dialog stays open throughout; the camera must wake at once, without a step.
        UIScreenBlur.Enabled = false;
        Assert.True(m_camera.Enabled);
        UIScreenBlur.Enabled = true;
        Assert.NotNull(m_camera.Target);
    }
}

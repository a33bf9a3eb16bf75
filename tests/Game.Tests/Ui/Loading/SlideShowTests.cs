/*
 * Tests the slide show on its own: groups that follow each other, items that react to them and the
 * music beneath. The constructor makes a manager with four empty groups; each test fills in items
 * or music before its first Step, then advances with NextGroup, a click or time. Faded volumes and
 * alphas are read part way or at the end to see which actions ran.
 */
using System.Numerics;
using static Quarnel.UILoadingSlideItemBase;

namespace Quarnel.Tests;

/// <summary>Groups, items and their music, without the game round them.</summary>
public sealed class SlideShowTests : WorldTest
{
    readonly UILoadingSlideMgr m_show;

    public SlideShowTests()
    {
        m_show = new Node("Show").Add<UILoadingSlideMgr>();
        m_show.groups = [.. Enumerable.Range(0, 4).Select(_ => new Node("Group", m_show.Node).Add<UILoadingSlideGroup>())];
    }

    [Fact]
    public void Music_plays_on_across_groups_that_share_it_and_fades_between_others()
    {
        var (first, second, third) = (Source(.8f), Source(.5f), Source(1));
        // Entries match the groups by index, so groups 0 and 1 share a source and its volume must
        // not dip between them.
        m_show.groupMusics = [Music(first), Music(first), Music(second), Music(third)];
        Step(15);
        m_show.NextGroup();
        Step(2);
        Assert.Equal(.8f, first.Volume);

        m_show.NextGroup();
        Step(5);
        // Five steps are about half of the 1000 ms fade: .8 falls to .4 while .5 has risen to .25.
        Assert.Equal(.4f, first.Volume, .1f);
        Assert.Equal(.25f, second.Volume, .07f);

        // Comes in the middle of that fade. The oldest source is cut off at once, and only the two
        // latest go on fading.
        m_show.NextGroup();
        Assert.False(first.IsPlaying);
        Step(15);
        Assert.Equal((false, true, 1), (second.IsPlaying, third.IsPlaying, third.Volume));
    }

    [Fact]
    public void A_click_before_a_group_ends_by_itself_advances_once()
    {
        m_show.groups[0].autoEndGroupSecond = 3;
        var (second, third) = (FadingItem(1), FadingItem(2));
        Step(10);
        m_show.groups[0].OnEndButtonClick();
        // Runs past the 3 seconds of the group that was clicked away. If its timer still counted,
        // the show would move on to the third item.
        Step(40);

        Assert.Equal((1, 0), (second.Alpha, third.Alpha));
    }

    [Fact]
    public void An_item_answers_to_its_own_group_unless_it_names_others()
    {
        var (own, lent) = (FadingItem(1), FadingItem(1));
        lent.Node.Get<UILoadingSlideItem>()!.fadeActions[0].responseGroups = [m_show.groups[0].Node];
        // Both items are listed in group 0 but sit under group 1. Being listed is not enough: the
        // first reacts only to the group it belongs to, the second to the one it names.
        m_show.groups[0].items = [own.Node.Get<UILoadingSlideItem>(), lent.Node.Get<UILoadingSlideItem>()];
        Step(10);

        Assert.Equal((0, 1), (own.Alpha, lent.Alpha));
    }

    [Fact]
    public void A_named_action_moves_turns_and_sharpens_the_first_item_that_exists()
    {
        var (picture, group) = (FadingItem(3), m_show.groups[3]);
        var item = picture.Node.Get<UILoadingSlideItem>()!;
        ActionTrigger[] when = [ActionTrigger.GroupOut];
        item.moveActions = [new() { actionTriggers = when, useIphoneXPos = true, config = new() { time = 1, targetLocalPosition = new(5, 6, 0) } }];
        item.rotateActions = [new() { actionTriggers = when, config = new() { time = 1, targetLocalAngle = new(0, 0, 90) } }];
        item.blurActions = [new() { actionTriggers = when, config = new() { time = 1, fromVal = 8 } }];
        // Two entries share the name "go". "Nobody" matches no item, so the search has to go on to
        // "Item".
        group.buttonActions = [.. ((string[])["Nobody", "Item"]).Select(name => new UILoadingSlideGroup.ButtonAction { actionName = "go", itemName = name, trigger = when[0] })];

        group.OnButtonActionClick("go");
        Step(5);
        // The blur runs from 8 to 0 in one second, so about 4 is left half way. When it ends, the
        // material is taken off again.
        Assert.Equal(4, picture.Material!.Number(Material.IdOf("_Distance")), 1f);
        Step(7);
        Assert.Equal((new Vector3(5, 6, 0), 90, null), (picture.Node.LocalPosition, MathF.Round(picture.Node.LocalAngles.Z), picture.Material));
    }

    /// <summary>
    /// Makes an invisible item that fades in with its group and replaces whatever items the group
    /// had. The target of 1.5 lies above the 1 that the tests expect, so alpha has to stop at 1.
    /// </summary>
    Picture FadingItem(int group)
    {
        var picture = new Node("Item", m_show.groups[group].Node).Add<Picture>();
        picture.Alpha = 0;
        var item = picture.Node.Add<UILoadingSlideItem>();
        item.fadeActions = [new() { actionTriggers = [ActionTrigger.GroupIn], config = new() { toAlpha = 1.5f, time = .5f } }];
        m_show.groups[group].items = [item];
        return picture;
    }

    SoundSource Source(float volume)
    {
        // The clip is short but loops, so IsPlaying turns false only when the show stops it.
        var source = new Node("Music", m_show.Node).Add<SoundSource>();
        (source.Clip, source.Loop, source.Volume) = (new(new short[4800], 1), true, volume);
        return source;
    }

    static UILoadingSlideMgr.GroupBgMusic Music(SoundSource source) => new() { music = source, fadeinMillisecond = 1000, fadeoutMillisecond = 1000 };
}

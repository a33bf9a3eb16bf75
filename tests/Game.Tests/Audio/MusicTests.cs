/*
 * Runs the sound managers through simulated time and checks which clip is heard and how loudly,
 * for the music, the battle and the town. A test asks for a change, lets Play outlast the fades,
 * and then looks at Music or Playing. Fade times and volumes are taken from the sound rows, so a
 * changed row moves the expectations along with it.
 */
namespace Quarnel.Tests;

public sealed class MusicTests : SoundTest
{
    const float STEP = 0.1f;

    /// <summary>
    /// Must come before the use of Music, which finds its source by the name of the node.
    /// </summary>
    public MusicTests() => BackgroundMusicMgr.Initialize();

    static SoundSource Music => Scene.Find("BackgroundMusicMgr")!.Get<SoundSource>()!;

    [Fact]
    public void Music_leads_from_one_piece_to_the_next()
    {
        var (town, deploy) = (SoundMgr.Get("mus_hearth", false)!, SoundMgr.Get("mus_deploy", false)!);
        BackgroundMusicMgr.Volume = 0.5f;
        BackgroundMusicMgr.Crossfade("mus_hearth");
        Play(SoundMgr.DEFAULT_FADE_TIME + town.fadein);
        // The volume heard is the row's own times the player's setting, here a half.
        Assert.Equal(("mus_hearth", town.volume * 0.5f), (Music.Clip!.Name, Music.Volume));

        BackgroundMusicMgr.Crossfade("mus_deploy");
        Step((int)(town.fadeout / 2 / STEP), STEP);
        Assert.Equal("mus_hearth", Music.Clip!.Name);
        // Halfway through the fade the old piece is still on but already under 0.4 of its row's
        // volume, where 0.5 would be its full strength.
        Assert.InRange(Music.Volume, 0.01f, town.volume * 0.4f);
        Play(town.fadeout + deploy.fadein);
        Assert.Equal(("mus_deploy", deploy.volume * 0.5f), (Music.Clip!.Name, Music.Volume));

        BackgroundMusicMgr.Fadeout();
        Play(deploy.fadeout);
        Assert.False(BackgroundMusicMgr.IsPlaying);
    }

    [Fact]
    public void The_last_wish_wins()
    {
        BackgroundMusicMgr.Crossfade("mus_hearth");
        Play(3);
        BackgroundMusicMgr.Crossfade("mus_battle_01");
        Step(1, STEP);
        BackgroundMusicMgr.Crossfade("mus_deploy");
        Play(5);
        Assert.Equal("mus_deploy", Music.Clip!.Name);
        // A wish replaced after a single step must not even have loaded its clip.
        Assert.DoesNotContain("mus_battle_01", Loaded);

        BackgroundMusicMgr.Crossfade("mus_hearth");
        Step(1, STEP);
        // The volume changes in the middle of a crossfade, and the wish returns to the piece just
        // leaving; it must still end at the new volume.
        BackgroundMusicMgr.Volume = 0.5f;
        BackgroundMusicMgr.Crossfade("mus_deploy");
        Play(5);
        Assert.Equal(("mus_deploy", SoundMgr.Get("mus_deploy", false)!.volume * 0.5f), (Music.Clip!.Name, Music.Volume));
    }

    [Fact]
    public void Music_that_is_switched_off_goes_on_silently()
    {
        BackgroundMusicMgr.Play("mus_hearth");
        BackgroundMusicMgr.MusicEnabled = false;
        Assert.True(Music.Mute && BackgroundMusicMgr.IsPlaying);
        BackgroundMusicMgr.MusicEnabled = true;
        Assert.False(Music.Mute);
    }

    [Fact]
    public void The_noise_of_a_battle_follows_the_number_of_soldiers()
    {
        BattleAmbienceMgr.Initialize();
        var player = Scene.Find("BattleAmbienceMgr")!.Get<BattleAmbienceMgr>()!;
        var many = SoundMgr.Get("amb_battle_many", false)!;
        player.UpdateAmbience(100);
        Play(many.fadein);
        Assert.Equal([$"amb_battle_many {many.volume:0.00}"], Playing.Select(Describe));

        player.UpdateAmbience(10);
        Play(many.fadein / 2);
        // In the middle of the change the old noise and the new one are heard together.
        Assert.Equal(2, Playing.Length);
        Play(many.fadein);
        Assert.Equal([$"amb_battle_some {many.volume:0.00}"], Playing.Select(Describe));

        player.UpdateAmbience(1);
        Play(many.fadein * 2);
        // 100, 10 and 1 soldiers choose many, some and few; all three are expected at the volume
        // of the first row.
        Assert.Equal([$"amb_battle_few {many.volume:0.00}"], Playing.Select(Describe));
        BattleAmbienceMgr.IsEnabled = false;
        Assert.Empty(Playing);
    }

    [Fact]
    public void The_towns_noise_ends_indoors_and_comes_back_outdoors()
    {
        // The name of the outdoor noise comes from the configuration, so it has to be there before
        // the noise is switched on.
        GameCore.Configuration.Load("AmbienceCityOutdoor=amb_town", "test");
        CityAmbienceMgr.SetEnabled(true, "");
        Play(5);
        var town = SoundMgr.Get("amb_town", false)!;
        Assert.Equal([$"amb_town {town.volume:0.00}"], Playing.Select(Describe));
        CityAmbienceMgr.Fadeout();
        Play(3);
        Assert.Empty(Playing);
        CityAmbienceMgr.SetEnabled(true, "");
        Play(3);
        Assert.Equal([$"amb_town {town.volume:0.00}"], Playing.Select(Describe));
    }

    /// <summary>A few frames more than the fades take.</summary>
    void Play(float seconds) => Step((int)(seconds / STEP) + 4, STEP);
}

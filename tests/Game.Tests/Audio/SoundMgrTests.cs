/*
 * Checks SoundMgr directly: how an event finds its clip, how variations are drawn, how a source
 * takes on the settings of its kind, and how the mix follows the part of the game.
 */
namespace Quarnel.Tests;

public sealed class SoundMgrTests : SoundTest
{
    [Fact]
    public void Interface_events_sound_by_their_row()
    {
        Assert.True(SoundMgr.PlayUISound("hero_level_up"));
        Assert.Equal(["ui_level_up"], Loaded);
        Assert.False(SoundMgr.PlayUISound("nobody_knows"));
    }

    [Fact]
    public void All_variations_are_heard_before_one_comes_again()
    {
        var variations = SoundMgr.GetVariations("fx_step_wood")!;
        const int RECORDINGS = 4, PITCHES = 3;
        // Begins with a full set, so that twelve draws, 4 recordings in 3 pitches, use each
        // variation once. The second round shows that the set fills up again.
        variations.Reset();
        for (var round = 0; round < 2; round++)
        {
            var heard = Enumerable.Range(0, RECORDINGS * PITCHES).Select(_ => variations.Draw()!).ToList();
            Assert.Distinct(heard);
            Assert.Equal([1, 2, 3, 4], heard.Select(sound => sound.index).Distinct().Order());
        }
        Assert.True(SoundMgr.PlayRandom("fx_step_wood", null, false));
    }

    [Fact]
    public void A_source_becomes_one_of_its_kind()
    {
        var source = new Node("army").Add<SoundSource>();
        Assert.True(SoundMgr.SetupAudioSource(source, "Movement"));
        Assert.Equal((200, 60f, "Battle"), (source.Priority, source.MaxDistance, source.Output?.Name));
        Assert.False(SoundMgr.SetupAudioSource(source, "Nonsense"));
        // An unknown kind is also logged, and the message has to be expected here.
        Expect("AudioSourceInfo \"Nonsense\" not found for \"army\".");
    }

    [Fact]
    public void Each_part_of_the_game_has_its_own_mix()
    {
        SoundMgr.SetSnapShotMode(SoundMgr.SnapShotMode.City);
        Step(4);
        var (battle, music) = (SoundMgr.GetGroup("Battle")!, SoundMgr.GetGroup("Music")!);
        // The numbers are copied out, because the groups themselves change with the next mode.
        var inTown = (Battle: battle.Volume, Music: music.Volume);
        SoundMgr.SetSnapShotMode(SoundMgr.SnapShotMode.Combat_Normal);
        Step(4);
        Assert.True(battle.Volume > inTown.Battle && music.Volume < inTown.Music, $"{battle.Volume} {music.Volume}");
    }

    [Fact]
    public void While_sounds_are_stopped_asking_for_them_succeeds_silently()
    {
        SoundMgr.StopPlay = true;
        // Success although nothing is loaded: callers can tell this from an unknown event, which
        // answers false.
        Assert.True(SoundMgr.PlayUISound("hero_level_up"));
        Assert.Empty(Loaded);
    }
}

/*
 * Writes clips that key just two joints, root and top. A few lists of keys serve many names, so
 * whoever asks for Walk gets the same gentle wait as for Idle. Make binds the rig and the slowness
 * once for all of them.
 */
namespace Quarnel.Content;

/// <summary>Things do not walk, but they wait, act, shake and break. "Victory" opens a chest.</summary>
static class ThingMoves
{
    /// <summary>
    /// Die ends on BROKEN and Dead holds nothing else, so the wreck does not jump when one follows
    /// the other.
    /// </summary>
    const string BROKEN = "root -22 0 20 @0 -.60 0|top 20 0 34", AJAR = "top -98";

    public static IEnumerable<Move> For(Rig rig, float slow)
    {
        Move Make(string name, float length, bool loops, params string[] keys) => new(rig, name, length, loops, "", true, slow, keys);
        string[] waits = ["0:", ".8: top 0 0 2 @0 .012 0", "1.6: top 0 0 -2"];
        // The key at .40 throws the top highest, and the Blow of both attacks is set to that same
        // moment.
        string[] acts = ["0:", ".22: top -8 @0 -.10 0", ".40: top 14 @0 .22 0", ".52: top 10 @0 .14 0", ".9:"];
        string[] shakes = ["0: top 0 0 5", ".2: root 0 0 3|top 0 0 -5", ".4: root 0 0 -3"];
        return
        [
            .. new[] { "Idle", "CombatReady", "Walk", "Locomotion" }.Select(name => Make(name, 2.4f, true, waits)),
            .. new[] { "DefaultAttack", "Ability01" }.Select(name => Make(name, .9f, false, acts) with { Blow = .40f }),
            Make("Emote", .9f, false, acts),
            .. new[] { "Stun", "Turtle", "Throw", "Down" }.Select(name => Make(name, .6f, true, shakes)),
            .. new[] { "StunToIdle", "ThrowDown", "StandUp" }.Select(name => Make(name, .4f, false, "0: top 0 0 5", ".4:")),
            Make("TakeHit", .4f, false, "0:", ".08: root 0 0 7", ".18: root 0 0 -5", ".28: root 0 0 2", ".4:"),
            Make("Die", 1.1f, false, "0:", ".2: root 4 0 -6", ".6: root -16 0 14 @0 -.25 0|top 10 0 20", $"1.1: {BROKEN}"),
            Make("Dead", 1, true, $"0: {BROKEN}"),
            Make("ToVictory", .2f, false, "0:", ".2: root 0 0 2|top 3"),
            Make("Victory", 1.6f, false, "0:", ".2: root 0 0 2|top 3", ".5: top -104", ".62: top -96", $"1.6: {AJAR}")
        ];
    }
}

/*
 * Builds the moves of a two-legged rig by joining body poses written here with what Arms.All holds
 * for the weapon: the stance under every key, the strike with its Blow, and an idle if there is
 * one. Moves.For comes here when the rig has neither "tail" nor "top", and files the moves by
 * name. A plain entry in a key replaces the stance's angles, while one with "+" adds to them and
 * so keeps the weapon's hold. Walk and Run also take the arm swing that For picks by weapon.
 */
namespace Quarnel.Content;

/// <summary>Two legs: one set of moves serves everyone, a weapon adds its stance and its strike.</summary>
static class ManMoves
{
    /// <summary>
    /// Thigh, shin and foot add up to zero (-5 + 10 - 5), so the knees bend without tilting the
    /// soles, and Footing.Lift lowers the body to match.
    /// </summary>
    const string BREATH = "+spine 3|+chest -2 2|+head 1 -1|+thigh* -5|+shin* 10|+foot* -5";
    /// <summary>
    /// Begins with a bar so that it can be appended to a key. Additions pile up: CombatReady's
    /// second key adds -4 to the thighs again and reaches -14 over the stance.
    /// </summary>
    const string CROUCH = "|+thigh* -10|+shin* 20|+foot* -10";
    /// <summary>
    /// "grip 0" makes Reach let go of the shaft, else the left arm would be turned towards the
    /// weapon. Entries after this text win whole: "thighL -40" in ThrowDown also drops the 14 round
    /// z.
    /// </summary>
    const string LYING = "grip 0|hips -86 0 0|thighL -16 0 14|shinL 28|thighR -4 0 -16|shinR 10|head 4 26|armL -8 0 80|armR -6 0 -76|foreL -20" +
        "|foreR -10|handR 0 -80";
    const string TUMBLING = "grip 0|nock 0|hips -40 0 0|chest -16|head 10";
    // An arm above the shoulder spreads by the opposite sign.
    const string CHEER = "grip 0|armR -150 0 40|foreR -30|handR 50 0 0|armL -10 0 40|foreL -90 40|chest -6 -10|head -12 6|thighL -16|shinL 26" +
        "|thighR -8|shinR 24";
    /// <summary>
    /// Names no arm and no grip, so the hands keep the weapon's stance during the bow.
    /// </summary>
    const string BOW = "+spine 12|+chest 10|+head 12" + CROUCH;
    /// <summary>
    /// Leaves the head to the keys that use it, which let it circle. StunToIdle starts with the
    /// head of Stun's first key.
    /// </summary>
    const string DAZED = "grip 0|armL 6 0 14|foreL -14|spine 14|chest 10";
    /// <summary>
    /// Order matters when adding: Turtle's "+spine 3" comes after this text and makes 23, whatever
    /// the stance had.
    /// </summary>
    const string COVERED = "grip 0|nock 0|spine 20|chest 16|armL -70 0 6|foreL -120|armR -64 0 -6|foreR -116|thighL -60 0 8|shinL 92|thighR -46 0 -8|shinR 92";

    /// <summary>
    /// Times are written unstretched. The Move constructor multiplies lengths and keys by slow, and
    /// the init accessors do so for Steps and Blow, but Pace stays as written. With slow 1.5, the
    /// spell's Blow of .62 becomes .93, still on its key.
    /// </summary>
    public static IEnumerable<Move> For(Rig rig, string weapon, float slow)
    {
        // The last Strike key has to be a bare time such as ".9:", because DefaultAttack reads its
        // length from it. Idle keys have to fit into 2.4 seconds, and an empty Idle falls back to
        // BREATH.
        var arm = Arms.All[weapon];
        // who carries something in the left hand keeps it still
        int swing = weapon is "shield" or "plank" or "drum" or "bow" or "mask" ? 4 : 18;
        Move Standing(string name, float length, bool loops, params string[] keys) => new(rig, name, length, loops, arm.Stance, true, slow, keys);
        // Also for moves that only begin or end lying, as one move has one rule for its height
        // from start to end.
        Move Falling(string name, float length, bool loops, params string[] keys) => new(rig, name, length, loops, arm.Stance, false, slow, keys);
        // Neighbouring moves share a pose where they meet: ToVictory ends in the CHEER that opens
        // Victory, and Die ends in the LYING that Dead holds.
        return
        [
            Standing("Idle", 2.4f, true, arm.Idle.Length > 0 ? arm.Idle : ["0:", "1.2: " + BREATH]),
            Standing("CombatReady", 1.1f, true, "0: +spine 5" + CROUCH, ".55: +spine 7|+chest 2 2" + CROUCH + "|+thigh* -4|+shin* 8|+foot* -4"),
            Standing("Walk", .84f, true, Walk(swing)) with { Pace = 1.1f, Steps = [0, .42f] },
            Standing("Locomotion", .60f, true, Run(swing)) with { Pace = 2.4f, Steps = [0, .30f] },
            Standing("DefaultAttack", Craft.Number(arm.Strike[^1].TrimEnd(':')), false, arm.Strike) with { Blow = arm.Blow },
            Standing("Ability01", 1.2f, false, SPELL) with { Blow = .62f },
            Standing("TakeHit", .46f, false,
                "0:", ".10: chest -16 16|spine -14|head -22 -10|armL 20 0 44|armR 10 0 -46|thighL -30|shinL 24|thighR 14|shinR 34",
                ".24: chest -8 10|spine -8|head -6|thighL -24|shinL 26|thighR 8|shinR 30", ".46:"),
            Standing("Stun", 1.6f, true,
                $"0: {DAZED}|head 16 0 18", $".4: {DAZED}|head 24 10 0|+hips 0 0 3", $".8: {DAZED}|head 14 0 -18", $"1.2: {DAZED}|head 4 -10 0|+hips 0 0 -3"),
            Standing("StunToIdle", .45f, false, $"0: {DAZED}|head 16 0 18", ".22: chest -6|head -10 14", ".45:"),
            Standing("Turtle", 1.6f, true, $"0: {COVERED}|head 26", $".8: {COVERED}|head 20 12|+spine 3"),
            Falling("Throw", .7f, true,
                $"0: {TUMBLING}|armL -130 0 -50|armR -60 0 -90|foreL -30|foreR -20|thighL -60|shinL 50|thighR 10|shinR 60",
                $".35: {TUMBLING}|armL -60 0 90|armR -140 0 50|foreL -20|foreR -30|thighL 0|shinL 60|thighR -60|shinR 40"),
            Falling("ThrowDown", .35f, false, $"0: {TUMBLING}|armL -100 0 70|armR -100 0 -70|thighL -30|shinL 50|thighR -30|shinR 50",
                $".22: {LYING}|thighL -40|thighR -30", $".35: {LYING}"),
            Falling("Down", 1.6f, true, $"0: {LYING}", $".8: {LYING}|chest 3"),
            Falling("StandUp", .95f, false, $"0: {LYING}",
                ".35: grip 0|hips -44 0 0|chest 20|spine 16|head 16|armL 30 0 40|armR 30 0 -40|foreL -10|foreR -10|thighL -70|shinL 90|thighR -40|shinR 80",
                ".65: hips 6 0 0|spine 20|chest 10|thighL -70|shinL 92|thighR -30|shinR 84", ".95:"),
            Falling("Die", 1.25f, false,
                "0: hips @0 -.01 0",
                ".22: grip 0|chest -14 14|head -26|armL 30 0 50|armR 20 0 -50|thighL -30|shinL 52|thighR -14|shinR 50|hips @0 -.09 -.06",
                ".62: grip 0|hips -42 0 0 |thighL -52|shinL 78|thighR -30|shinR 70|chest -6|head 14|armL -50 0 60|armR -40 0 -60|foreR -30|foreL -20",
                ".90: grip 0|hips -88 0 0|thighL -20 0 14|shinL 34|thighR -6 0 -16|shinR 14|head 8 20|armL -14 0 78|armR -10 0 -74|foreL -24" +
                    "|foreR -14|handR 0 -80",
                $"1.25: {LYING}"),
            Falling("Dead", 1, true, $"0: {LYING}"),
            Standing("Emote", 2.3f, false, "0:", $".4: {BOW}", $".7: {BOW}|+head 4", $"1.15: {CHEER}",
                $"1.4: {CHEER}|+armR -14|+foreR 22|+chest -6|+head -6", $"1.75: {CHEER}", "2.3:"),
            Standing("ToVictory", .4f, false, "0:", ".2: +thigh* -14|+shin* 28|+foot* -14|spine 8", $".4: {CHEER}"),
            Standing("Victory", 1.3f, true, $"0: {CHEER}",
                ".32: grip 0|armR -168 0 34|foreR -4|handR 70 0 0|armL -20 0 46|foreL -110 40|chest -14 -6|spine -6|head -22|thighL 0 0 8|shinL 0" +
                    "|thighR 4 0 -8|shinR 0|hips @0 .0 0",
                ".70: grip 0|armR -164 0 36|foreR -8|handR 66 0 0|armL -20 0 46|foreL -108 40|chest -12 -8|spine -5|head -20|thighL -2 0 8|shinL 4" +
                    "|thighR 3 0 -8|shinR 3")
        ];
    }

    /// <summary>
    /// The left arm swings against the left leg: with thighL forward at -34, armL gets +18 and goes
    /// back, then -18 half a cycle later. The text writes the minus itself, so swing must not be
    /// negative. The last key at .63 blends into the first at .84.
    /// </summary>
    static string[] Walk(int swing) =>
    [
        $"0: thighL -34|shinL 6|footL -4|thighR 26|shinR 20|footR 16|hips 4 -9|chest 2 12|spine 4|+armL {swing}",
        ".21: thighL -10|shinL 14|footL 0|thighR -8|shinR 66|footR 14|hips 4|chest 2 0|spine 5",
        $".42: thighR -34|shinR 6|footR -4|thighL 26|shinL 20|footL 16|hips 4 9|chest 2 -12|spine 4|+armL -{swing}",
        ".63: thighR -10|shinR 14|footR 0|thighL -8|shinL 66|footL 14|hips 4|chest 2 0|spine 5"
    ];

    /// <summary>Leans in; between two steps both feet leave the ground.</summary>
    static string[] Run(int swing) =>
    [
        $"0: thighL -46|shinL 24|footL -6|thighR 34|shinR 46|footR 20|hips 10 -10|chest 4 14|spine 8|+armL {swing * 2}",
        ".15: thighL 2|shinL 18|footL 8|thighR -24|shinR 96|footR 20|hips 10 @0 .05 0|chest 4 0|spine 9",
        $".30: thighR -46|shinR 24|footR -6|thighL 34|shinL 46|footL 20|hips 10 10|chest 4 -14|spine 8|+armL -{swing * 2}",
        ".45: thighR 2|shinR 18|footR 8|thighL -24|shinL 96|footL 20|hips 10 @0 .05 0|chest 4 0|spine 9"
    ];

    /// <summary>Both arms gather, then rise.</summary>
    static readonly string[] SPELL =
    [
        "0:", ".35: grip 0|armL -40 0 30|foreL -110 20|armR -30 0 -30|foreR -100|chest 14 0|spine 12|head 16|thighL -30|shinL 44|thighR -20|shinR 40",
        ".62: grip 0|armL -150 0 -34|foreL -14|handL -30|armR -150 0 30|foreR -16|handR 60|chest -14|spine -10|head -18|thighL -4 0 8|shinL 2" +
            "|thighR 2 0 -8|shinR 2",
        ".90: grip 0|armL -146 0 -36|foreL -16|handL -30|armR -146 0 32|foreR -18|handR 58|chest -12|spine -9|head -16|thighL -4 0 8|shinL 3" +
            "|thighR 2 0 -8|shinR 3",
        "1.2:"
    ];
}

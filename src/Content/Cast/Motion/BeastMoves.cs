/*
 * Builds the moves of a four-legged rig from text keys, which the Move constructor parses into
 * poses. Moves.For comes here when the rig has a "tail" and files the result by name, so a
 * repeated name would make it throw. Each key starts from STANCE, and a bone it names replaces the
 * stance's angles; "0:" is the bare stance. Footing.Lift later sets the height, by the flag that
 * Standing and Falling pass.
 */
namespace Quarnel.Content;

/// <summary>Four legs. The head does what others do with a weapon.</summary>
static class BeastMoves
{
    /// <summary>
    /// A key that names the head replaces this angle: Idle's "head 12 4" gives 12, not 18.
    /// </summary>
    const string STANCE = "head 6|tail 10", CROUCH = "armL -20|foreL 40|armR -16|foreR 36|thighL -20|shinL 30|thighR -16|shinR 26";
    /// <summary>
    /// The 86 degrees round z roll the body onto its side. ThrowDown and Die end in this pose and
    /// StandUp begins with it, so they join Down and Dead without a jump.
    /// </summary>
    const string LYING = "hips 0 0 86|armL -14|foreL 24|armR -30|foreR 34|thighL -12|thighR -26|shinR 20|neck 10 0 10|head 6 0 8";
    /// <summary>
    /// The thighs undo the tilt of the hips, -34 + 30 = -4 on the left and 0 on the right, so the
    /// hind legs stay nearly upright while the front rises.
    /// </summary>
    const string REARING = "hips -34|thighL 30|thighR 34|shinL 10|shinR 4|armL -50|foreL 70|armR -34|foreR 60|neck -18|head 14";

    public static IEnumerable<Move> For(Rig rig, float slow)
    {
        Move Standing(string name, float length, bool loops, params string[] keys) => new(rig, name, length, loops, STANCE, true, slow, keys);
        // Rests the rig's Girths on the floor instead of the soles, which would not hold up the
        // trunk of a body on its side.
        Move Falling(string name, float length, bool loops, params string[] keys) => new(rig, name, length, loops, STANCE, false, slow, keys);
        // Key times have to rise, because Move.At walks through them in order. A looping move
        // needs no closing key, as its last one blends back into the first at Length; the others
        // put their last key at Length.
        return
        [
            Standing("Idle", 2.2f, true, "0:", "1.1: spine 2|chest 2|neck 6 6|head 12 4|tail 4 0 14|armL -3|foreL 5"),
            Standing("CombatReady", 1, true, "0: neck 12|head 12|chest 4", ".5: neck 16 4|head 16|chest 5|armR -10|foreR 24|tail 4 0 -14"),
            Standing("Walk", .72f, true, Trot) with { Pace = 1.1f, Steps = [0, .36f] },
            Standing("Locomotion", .56f, true,
                "0: armL -44|foreL 10|armR -34|foreR 16|thighL 34|shinL 10|thighR 40|shinR 10|hips -6|chest 4|neck -6",
                ".14: armL -4|foreL 4|armR 8|foreR 4|thighL 0|shinL 50|thighR 8|shinR 40|neck 6",
                ".28: armL 34|foreL 20|armR 40|foreR 30|thighL -38|shinL 12|thighR -30|shinR 14|hips 8|chest -4|neck 10",
                ".42: armL 0|foreL 60|armR 10|foreR 56|thighL -14|shinL 8|thighR -4|shinR 8|hips 2 @0 .05 0|neck 0") with { Pace = 2.4f, Steps = [0, .28f] },
            Standing("DefaultAttack", .9f, false, "0:",
                ".30: hips @0 0 -.16|neck 26|head 30|chest 6|armL -24|armR -20|foreL 14|foreR 10|thighL -16|thighR -20|shinL 26|shinR 28",
                ".44: hips -10 @0 0 .45|neck -24|head -34|chest -8|armL 30|armR 24|thighL 38|thighR 34|shinL 6|shinR 8",
                ".56: hips -8 @0 0 .40|neck -28|head -36|chest -8|armL 28|armR 22|thighL 34|thighR 30|shinL 8|shinR 8", ".9:") with { Blow = .44f },
            Standing("Ability01", 1.1f, false, "0:", ".3: neck 24|head 26|armL -16|foreL 40", ".45: neck 22|head 24|armL 12|foreL 2",
                ".6: neck 24|head 26|armL -16|foreL 40", ".75: neck -26|head -30|jaw 24", "1.1:") with { Blow = .75f },
            Standing("TakeHit", .45f, false, "0:", ".1: chest -6 14|neck -16 14|head -14 10|armL 12|armR 16|thighL -14|thighR -10", ".45:"),
            Standing("Stun", 1.6f, true, "0: neck 20 0 14|head 20|hips 0 0 3", ".8: neck 24 0 -14|head 22|hips 0 0 -3"),
            Standing("StunToIdle", .4f, false, "0: neck 20 0 14|head 20|hips 0 0 3", ".2: neck -10|head -8", ".4:"),
            Standing("Turtle", 1.6f, true, $"0: {CROUCH}|neck 30|head 30", $".8: {CROUCH}|neck 33 6|head 30"),
            Falling("Throw", .7f, true, "0: hips 0 0 50|armL -50|foreL 40|armR 20|thighL 30|thighR -30|neck -16",
                ".35: hips 0 0 64|armL 20|armR -50|foreR 40|thighL -30|thighR 30|neck 10"),
            Falling("ThrowDown", .35f, false, "0: hips 0 0 56|armL -20|armR -20|thighL 10|thighR 10", $".35: {LYING}"),
            Falling("Down", 1.6f, true, $"0: {LYING}", $".8: {LYING}|chest 0 3"),
            Falling("StandUp", .9f, false, $"0: {LYING}", ".45: hips 0 0 30|armL -30|foreL 60|armR -20|foreR 56|thighL -30|shinL 50|thighR -20" +
                "|shinR 44", ".9:"),
            Falling("Die", 1.1f, false, "0:", ".25: armL -30|foreL 60|armR -20|foreR 56|neck 20|hips 8",
                ".7: hips 0 0 74|armL -20|foreL 30|armR -34|foreR 40|thighL -16|thighR -30|neck 6 0 12", $"1.1: {LYING}"),
            Falling("Dead", 1, true, $"0: {LYING}"),
            Standing("Emote", 1.9f, false, "0:", ".3: neck 22|head 22|armL -16|foreL 40", ".5: neck 20|head 20|armL 12|foreL 2",
                $"1: {REARING}", $"1.35: {REARING}|jaw 20", "1.9:"),
            Standing("ToVictory", .35f, false, "0:", $".35: {REARING}"),
            Standing("Victory", 1.4f, true, "0:", $".35: {REARING}",
                ".7: hips -30|thighL 26|thighR 30|shinL 10|shinR 4|armL -30|foreL 50|armR -54|foreR 74|neck -20|head 10")
        ];
    }

    /// <summary>
    /// Diagonal legs swing together: armL and thighR are forward (-x) at 0, armR and thighL at .36,
    /// the two Steps of Walk. The second half mirrors the first, with sides swapped and y and z
    /// negated.
    /// </summary>
    static readonly string[] Trot =
    [
        "0: armL -28|foreL 6|thighR -26|shinR 8|armR 24|foreR 10|thighL 24|shinL 14|neck 4|chest 2 3|tail 8 0 8",
        ".18: armL -4|foreL 4|thighR -4|shinR 4|armR -6|foreR 46|thighL -8|shinL 44|neck 8",
        ".36: armR -28|foreR 6|thighL -26|shinL 8|armL 24|foreL 10|thighR 24|shinR 14|neck 4|chest 2 -3|tail 8 0 -8",
        ".54: armR -4|foreR 4|thighL -4|shinL 4|armL -6|foreL 46|thighR -8|shinR 44|neck 8"
    ];
}

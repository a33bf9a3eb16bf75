/*
 * Holds a table from weapon name to Arm, written in short pieces of pose text that are joined with
 * + into whole stances and keys. In every entry the strike opens with a bare "0:" and closes with
 * a bare end time, and Blow equals the time of one of the keys between, so the two must be moved
 * together. The haft, sword and knives share SWING, and so must all land at .44. Static fields are
 * filled in the order they are written, so SWING has to stand above All.
 */
using System.Collections.Frozen;

namespace Quarnel.Content;

/// <summary>
/// Stances and strikes as text: bone and angles, see Pose.Set.
/// Every strike draws back, lands, follows through and returns.
/// </summary>
public static class Arms
{
    // feet
    const string FIRM = "|thighL -12 8 9|shinL 16|footL -4|thighR 4 -14 -9|shinR 12|footR -12";
    /// <summary>
    /// The stance for the snuffer, key and mask, with the feet close together and hardly any bend.
    /// No foot angles are given, because on the left the thigh's -5 and the shin's 5 already
    /// cancel. The staff spells out the same leg numbers in its own stance, so a change here does
    /// not reach it.
    /// </summary>
    const string NARROW = "|thighL -5 0 3|shinL 5|thighR 3 0 -3|shinR 5";
    /// <summary>
    /// Only the smoker stands like this. Both knees are bent, yet both soles stay level: the first
    /// angles add up to zero down each leg, -14 + 24 - 10 on the left and -6 + 20 - 14 on the
    /// right. Change one of the three and another has to give way by as much, or the foot tips.
    /// </summary>
    const string SHY = "|thighL -14 0 1|shinL 24|footL -10|thighR -6 0 -1|shinR 20|footR -14";
    /// <summary>
    /// Legs for drawing back, used in the keys before the blow. The left leg adds up to -26 + 34 -
    /// 8 = 0, which keeps that sole level while the right foot ends 14 degrees off. SWING has the
    /// same thighs and shins written out at .30 but leaves out the feet, so retuning this piece
    /// does not touch the haft, sword or knives.
    /// </summary>
    const string BACK = "|thighL -26 8 9|shinL 34|footL -8|thighR 16 -14 -9|shinR 20|footR -22";
    /// <summary>
    /// Legs for the blow and the follow-through, with the left one far forward. Its angles cancel,
    /// -56 + 62 - 6 = 0, so the front sole stays level, while the right leg adds up to 34 + 16 + 10
    /// = 60 and trails on its toes. Both keys of a strike use it unchanged, which holds the legs
    /// still while the arms and trunk carry on. It names the same six bones as BACK, so the legs
    /// pass from one to the other with none left out.
    /// </summary>
    const string LUNGE = "|thighL -56 8 9|shinL 62|footL -6|thighR 34 -14 -9|shinR 16|footR 10";
    /// <summary>
    /// A small dip of the knees, used only in idle keys, those of the light and the tongs. The
    /// numbers -7, 14 and -7 cancel, so the dip adds no tilt to the feet. The star stands in for
    /// the side letter, so one entry serves both legs. Other pieces here give plain angles; these
    /// entries carry a plus, as the idle keys' own small changes to arms, chest and head do.
    /// </summary>
    const string BOUNCE = "|+thigh* -7|+shin* 14|+foot* -7";
    /// <summary>
    /// A shorter stride than LUNGE, for the blow and follow-through of the smoker, lamp, snuffer,
    /// key and mask. It names no feet: the left thigh and shin cancel at -34 + 34, and the right
    /// adds up to 32. A weapon whose earlier key bent the feet, as BACK does for the smoker and
    /// lamp, thus has no foot angles of its own here.
    /// </summary>
    const string STEP = "|thighL -34 4 6|shinL 34|thighR 20 -6 -6|shinR 12";

    // trunk
    const string READY = "|chest 0 -6|head 2 10";
    /// <summary>
    /// The trunk wound up before a blow, in each use followed by BACK for the legs. The second
    /// angles turn the body: chest -38 and hips -14 make -52, and the head's 36 brings the face
    /// most of the way back to the front. It already names chest, spine, hips and head, so a key
    /// that takes it should not name those bones again.
    /// </summary>
    const string COIL = "|chest -10 -38|spine -8|hips 0 -14|head 6 36";
    /// <summary>
    /// The answer to COIL at the moment of the blow, in each use followed by LUNGE. Chest 32, spine
    /// 8 and hips 16 make a turn of 56, so from COIL's -52 the trunk whips through about 108
    /// degrees, and that sweep gives the strike its weight. The head turns -18 against it. Where a
    /// follow-through should go further, as with the harpoon and the oar, the key writes its own
    /// trunk angles instead.
    /// </summary>
    const string UNWIND = "|chest 14 32|spine 18 8|hips 0 16|head -14 -18";

    // arms
    const string ON_HIP = "armL 14 0 44|foreL -10 0 -88|handL 0 0 20";
    /// <summary>
    /// The left arm at rest for the harpoon, club and ladle. Like ON_HIP it has no bar in front, so
    /// it must open the stance; the pieces that follow bring their own bar. Put after another
    /// piece, it would run straight into that piece's last number and spoil both entries.
    /// </summary>
    const string HANGING = "armL 8 0 24|foreL -26";
    /// <summary>
    /// The right arm of six stances, holding the weapon in front of the body. The first angles add
    /// up to -92 over arm and forearm, which brings the forearm about level from a hanging arm. It
    /// opens with a bar because it always follows a left arm, either ON_HIP, HANGING or one written
    /// out in place. The strike keys give the right arm afresh, so this sets only where a blow
    /// starts and ends.
    /// </summary>
    const string UPRIGHT = "|armR -12 0 -26|foreR -80 0 0|handR 0 -40 0";
    /// <summary>
    /// Added to the three middle keys of the oar's strike and to neither bare end, so the hold
    /// lasts only as long as the swing. Those keys give no left arm angles, and neither do the
    /// pipe's and ladle's strike keys that have a grip of their own. Keep it so when adding one,
    /// since the grip and written angles would both speak for the same arm.
    /// </summary>
    const string BOTH_HANDS = "|grip 1 @0 0 -.26";

    // over the shoulder and down: mauls, swords and knives
    static readonly string[] SWING =
    [
        "0:",
        ".30: armR -172 0 -24|foreR -58 0 0|handR -20 0 0|armL -60 0 30|foreL -50|chest -12 -34 0|spine -10|hips 0 -14|thighL -26 8 9" +
            "|shinL 34|thighR 16 -14 -9|shinR 20|head 6 30",
        ".44: armR -84 0 10|foreR -16 0 0|handR 18 0 0|armL 30 0 34|chest 16 30 0|spine 24 8|hips 0 16 0|thighL -56 8 9|shinL 62" +
            "|thighR 34 -14 -9|shinR 16|head -18 -12",
        ".62: armR -52 0 20|foreR -10 0 0|handR 26 0 0|armL 34 0 34|chest 18 34 0|spine 28 8|hips 0 18 0|thighL -58 8 9|shinL 66" +
            "|thighR 36 -14 -9|shinR 16|head -20 -14",
        ".95:"
    ];

    public static readonly FrozenDictionary<string, Arm> All = new Dictionary<string, Arm>
    {
        ["shield"] = new("armL -24 0 16|foreL -74 -52 0|armR -8 0 -20|foreR -80 0 0|handR 0 -30 0|thighL -14 8 7|shinL 18|thighR 8 -16 -8|shinR 12" +
                "|footR -12|chest 0 -8|head 2 10", .40f,
            "0:",
            ".26: armR 30 0 -30|foreR -96 0 0|handR 78 0 0|chest 0 -40 0|hips 0 -14|thighL -20 8 7|shinL 28|thighR 14 -16 -8|shinR 24" +
                "|head 0 38",
            ".40: armR -74 0 -4|foreR -8 0 0|handR 78 0 0|chest 6 30 0|spine 14 10|hips 0 16|thighL -58 8 7|shinL 58|thighR 38 -16 -8" +
                "|shinR 10|head -10 -22",
            ".54: armR -72 0 -4|foreR -8 0 0|handR 76 0 0|chest 6 32 0|spine 15 10|hips 0 17|thighL -59 8 7|shinL 60|thighR 39 -16 -8" +
                "|shinR 10|head -10 -24",
            ".85:"),

        ["staff"] = new("armL -18 0 22|foreL -62 30 0|handL -20 0 10|armR -16 0 -24|foreR -74 0 0|handR 0 -34 0|thighL -5 0 3|shinL 5|thighR 3 0 -3" +
                "|shinR 5|chest 0 -6|head 0 10 -3", .44f,
            "0:",
            ".28: armR 16 0 -34|foreR -96 0 0|chest 0 -30|head 0 32",
            ".44: armR -78 0 -12|foreR -18 0 0|handR 44 -10 0|chest 6 26|spine 10|head -6 -16|thighL -34 0 3|shinL 34|thighR 20 0 -3" +
                "|shinR 10",
            ".58: armR -76 0 -10|foreR -16 0 0|handR 46 -10 0|chest 6 28|spine 11|head -6 -16|thighL -35 0 3|shinL 35|thighR 21 0 -3" +
                "|shinR 10",
            ".9:"),

        ["haft"] = new("armL 10 0 16|foreL -34 0 0|armR -12 0 -26|foreR -80 0 0|handR 0 -44 0|thighL -12 8 9|shinL 14|thighR 4 -14 -9|shinR 12" +
                "|footR -10|chest 0 -6|head 2 8", .44f, SWING),

        ["sword"] = new("armL -24 0 16|foreL -74 -52 0|armR 6 0 -24|foreR -62 0 0|handR 8 -30 0|thighL -16 10 8|shinL 20|thighR 10 -18 -9|shinR 14" +
                "|footR -14|chest 0 -12|head 2 14", .44f, SWING),

        ["knives"] = new("armL -6 0 40|foreL -58 0 0|handL 24 44 0|armR 14 0 -40|foreR -62 0 0|handR 24 -44 0|thighL -30 12 10|shinL 40" +
                "|thighR 16 -20 -10|shinR 30|footR -20|chest 10 -18|spine 6|head -10 18", .44f, SWING),

        ["bow"] = new("armL -16 0 24|foreL -70 0 0|handL 0 26 0|armR 4 0 -16|foreR -40|thighL -10 8 6|shinL 12" +
            "|thighR 6 -14 -6|shinR 6|chest 0 -8|head 0 12|arrow 1", .66f,
            "0:",
            ".22: armL -50 20 10|foreL -30|armR -50 -20 -20|foreR -90 30|chest 0 -30|head 0 32" + AIM,
            ".32: arrow 0|nock .9 @0 .03 0|armL -76 44 4|foreL -6|chest 0 -46|head 0 46" + AIM,
            ".56: arrow 0|nock 1 @0 .33 .05" + DRAWN,
            ".66: arrow 0|nock 1 @0 .35 .05" + DRAWN,
            ".69: nock 0|armR -70 -128 0|foreR -104 90" + DRAWN,
            ".80: armR -60 -120 0|foreR -90 80" + DRAWN,
            "1.1:"),

        // he swings it round once and looks away when it lands
        ["smoker"] = new("armL -30 0 10|foreL -95 -20 0|armR -38 0 -14|foreR -70 0 0|chest 6 -6" +
            "|head -4 10 4" + SHY, .46f,
            "0:",
            ".16: smoker .7|armR -60 0 -80|foreR -30|chest -4 -30|head 0 20" + BACK,
            ".32: smoker 1|armR -165 0 -30|foreR -20|chest -10 -20|spine -6|head 10 20" + BACK,
            ".46: smoker 1|armR -82 0 8|foreR -8|armL -60 0 30|foreL -120|chest 12 32|spine 12|hips 0 14" +
                "|head -6 -70 -10" + STEP,
            ".62: smoker .5|armR -62 0 10|foreR -10|armL -60 0 30|foreL -120|chest 12 32|spine 12|hips 0 14" +
                "|head -6 -70 -10" + STEP,
            "1.0:"),

        ["oar"] = new(ON_HIP + UPRIGHT + READY + FIRM, .46f,
            "0:",
            ".32: armR -50 0 -80|foreR -60|handR 0 -40 0" + BOTH_HANDS + COIL + BACK,
            ".46: armR -84 0 4|foreR -12|handR 56 0 0" + BOTH_HANDS + UNWIND + LUNGE,
            ".62: armR -74 0 30|foreR -12|handR 60 0 0" + BOTH_HANDS + "|chest 14 48|spine 18 8|hips 0 20" +
                "|head -10 -34" + LUNGE,
            "1.0:"),

        // up to the lips, a deep breath, and out
        ["pipe"] = new("grip 1 @0 0 .20|armR -10 0 10|foreR -86 44 0|handR 100 0 0|chest 0 -18|head 2 20" + FIRM, .56f,
            "0:",
            ".24: grip 1 @0 0 -.12|armR -84 0 6|foreR -44|handR 96 0 0|chest -12 -6|spine -8|head 4 6" + BACK,
            ".42: grip 1 @0 0 -.12|armR -88 0 8|foreR -38|handR 92 0 0|chest -18 -6|spine -12|head 2 6" + BACK,
            ".56: grip 1 @0 0 -.12|armR -106 0 10|foreR -46|handR 122 0 0|chest 12 0|spine 12|head 4 0" + LUNGE,
            ".74: grip 1 @0 0 -.12|armR -106 0 10|foreR -46|handR 120 0 0|chest 14 0|spine 13|head 6 0" + LUNGE,
            "1.1:"),

        ["lamp"] = new(ON_HIP + UPRIGHT + "|chest 0 -6|head 4 10" + FIRM, .48f,
            "0:",
            ".30: armR -120 0 -30|foreR -50|handR 20 -20 0|chest -10 -26|spine -6|head -6 26" + BACK,
            ".48: armR -88 0 -4|foreR -10|handR 34 -10 0|armL 24 0 40|foreL -40|chest 10 24|spine 12|hips 0 10" +
                "|head -10 -14" + STEP,
            ".66: armR -84 0 -4|foreR -12|handR 36 -10 0|armL 24 0 40|foreL -40|chest 10 26|spine 13|hips 0 10" +
                "|head -10 -14" + STEP,
            "1.05:"),

        ["harpoon"] = new(HANGING + UPRIGHT + READY + FIRM, .46f,
            "0:",
            ".32: armR -150 0 -50|foreR -70|handR 66|armL -80 0 14|foreL -10" + COIL + BACK,
            ".46: armR -100 0 0|foreR -6|handR 84|armL 34 0 34" + UNWIND + LUNGE,
            ".62: armR -94 0 4|foreR -6|handR 84|armL 34 0 34|chest 14 36|spine 19 8|hips 0 18|head -14 -20" + LUNGE,
            "1.0:"),

        // she hovers a hand above the ground, and lands to be polite
        ["ribbons"] = new("hips @0 .07 0|armL -30 0 60|foreL -34|handL 10 40 0|armR 24 0 -64|foreR -40" +
            "|handR 20 -40 0|thighL -44 10 4|shinL 66|footL 34|thighR 2 -10 -1|shinR 4|footR 30|chest 4 -14" +
            "|spine -4|head -2 14", .44f,
            "0:",
            ".26: hips 0 -30 0 @0 .02 0|armL -60 0 -10|foreL -70|armR 30 0 -90|foreR -50|chest 6 -50|spine 8" +
                "|head 0 60|thighL -40 10 4|shinL 70|footL 20|thighR -20|shinR 60|footR 10",
            ".44: hips 0 10 0 @0 .30 0|armL -70 0 80|foreL -10|armR -84 0 20|foreR -10|chest -4 26|spine -6" +
                "|head 0 -26|thighL -30 0 20|shinL 20|footL 40|thighR 40|shinR 50|footR 40",
            ".60: hips 0 16 0 @0 .20 0|armL -20 0 100|foreL -10|armR -70 0 40|foreR -20|chest -4 32|spine -6" +
                "|head 0 -34|thighL -30 0 20|shinL 24|footL 40|thighR 36|shinR 50|footR 40",
            "1.0:")
        {
            Idle = new[]
            {
                "0:", ".8: hips @0 .12 0|+arm* 0 0 6|+chest 0 4|thighL -50 10 4|shinL 74",
                "1.6: hips @0 .05 0|+arm* 0 0 -6|+fore* -8|thighL -38 10 4|shinL 58"
            }
        },

        // up on her toes to reach the bell
        ["hammer"] = new(ON_HIP + "|armR -20 0 -24|foreR -120 0 0|chest 0 -8|head 0 10" + FIRM, .44f,
            "0:",
            ".28: armR 20 0 -30|foreR -60|handR 40|chest 14 -20|spine 14|head 20 10|thighL -50 8 9|shinL 84" +
                "|thighR -34 -10 -9|shinR 80",
            ".44: hips @0 .14 0|armR -176 0 -4|foreR -12|handR 20|armL 20 0 60|foreL -20|chest -12 6|spine -8" +
                "|head -34|thighL 0|shinL 4|footL 40|thighR 14|shinR 20|footR 40",
            ".58: hips @0 .04 0|armR -160 0 -16|foreR -30|handR 20|armL 20 0 60|foreL -20|chest -8 6|spine -6" +
                "|head -26|thighL -6|shinL 14|footL 16|thighR 6|shinR 20|footR 20",
            "1.0:"),

        ["light"] = new("armL -10 0 34|foreL -30|armR -10 0 -34|foreR -30|thighL -6 0 4|shinL 8|thighR 2 0 -4" +
            "|shinR 6|chest 0 -6", .42f,
            "0:",
            ".24: spine 10|chest 14|head 10|arm* 30 0 50|thighL -50|shinL 80|thighR -44|shinR 80",
            ".42: hips @0 .26 0|spine -8|chest -12|head -20|arm* -20 0 120|fore* -10|thigh* -10 0 16|shin* 20|foot* 30",
            ".60: hips @0 .04 0|spine 6|chest 8|arm* -20 0 70|thigh* -30|shin* 50",
            ".95:")
        {
            Idle = new[]
            {
                "0:", ".6: +spine 0 0 5|+head 0 0 8|+arm* -6" + BOUNCE,
                "1.2:", "1.8: +spine 0 0 -5|+head 0 0 -8|+arm* -6" + BOUNCE
            }
        },

        // hits hard, then bows: a Blank has manners
        ["club"] = new(HANGING + "|armR 4 0 -34|foreR -92 0 0|handR 0 -66 0|chest 0 -6|head 0 8 6" + FIRM, .44f,
            "0:",
            ".30: armR -172 0 -24|foreR -58|handR -20|armL -40 0 30" + COIL + BACK,
            ".44: armR -84 0 10|foreR -16|handR 18|armL 30 0 34" + UNWIND + LUNGE,
            ".58: armR -56 0 18|foreR -12|handR 26|armL 32 0 34" + UNWIND + LUNGE,
            ".86: spine 22|chest 16|head 16 0 4|armL -40 0 -14|foreL -70",
            "1.15:"),

        ["sling"] = new("armL -50 0 24|foreL -60|armR -10 0 -84|foreR -60 0 0|chest 0 -14|head 0 16" + FIRM, .56f,
            "0:",
            ".14: sling 1|armR -120 0 -90|foreR -40" + COIL + BACK,
            ".28: sling 1|armR -190 0 -10|foreR -50" + COIL + BACK,
            ".42: sling 1|armR -120 0 -90|foreR -40" + COIL + BACK,
            ".56: sling 1|armR -96 0 6|foreR -6|armL 30 0 30" + UNWIND + LUNGE,
            ".70: armR -60 0 20|foreR -10|armL 30 0 30" + UNWIND + LUNGE,
            "1.1:"),

        ["ladle"] = new(HANGING + UPRIGHT + READY + FIRM, .48f,
            "0:",
            ".32: armR -30 0 -60|foreR -70|handR -20 -30 0|grip .9 @0 0 .24" + COIL + BACK,
            ".48: armR -92 0 4|foreR -14|handR 50|grip .9 @0 0 -.20" + UNWIND + LUNGE,
            ".64: armR -80 0 12|foreR -14|handR 66|grip .9 @0 0 -.20" + UNWIND + LUNGE,
            "1.05:"),

        ["plank"] = new("armL -34 0 18|foreL -66 0 0|armR 0 0 -26|foreR -60 0 0|handR 20 -20 0|chest 0 -8" +
            "|head 2 10" + FIRM, .42f,
            "0:",
            ".26: armL -24 0 20|foreL -86|armR 10 0 -40|chest 6 -24|spine 4|hips 0 -10|head 4 24" + BACK,
            ".42: armL -74 0 10|foreL -14|armR 30 0 -40|chest 10 10|spine 14|hips 0 8|head -10 -6" + LUNGE,
            ".56: armL -72 0 10|foreL -18|armR 30 0 -40|chest 10 10|spine 14|hips 0 8|head -10 -6" + LUNGE,
            ".95:"),

        ["snuffer"] = new("armL -30 0 14|foreL -95 -20 0" + UPRIGHT + "|chest 0 -6|head 4 10" + NARROW, .48f,
            "0:",
            ".28: armR -60 0 -34|foreR -90|chest -8 -24|head -6 24",
            ".48: armR -84 0 -6|foreR -14|handR 40 -10 0|armL -50 0 30|foreL -70|chest 10 20|spine 12" +
                "|head 0 -10" + STEP,
            ".64: armR -82 0 -6|foreR -14|handR 44 -10 0|armL -50 0 30|foreL -70|chest 10 20|spine 13" +
                "|head 0 -10" + STEP,
            "1.0:"),

        // ---- bosses

        // she turns the key in the air and the gate opens
        ["key"] = new("armL -20 0 34|foreL -60 20 0" + UPRIGHT + "|chest 0 -6|head -6 10" + NARROW, .50f,
            "0:",
            ".30: armR -130 0 -24|foreR -50|handR 0 -90 0|armL -30 0 60|chest -12 -16|spine -6|head -12 16",
            ".50: armR -96 0 -4|foreR -10|handR 40 40 0|armL -70 0 50|foreL -20|chest 10 18|spine 10" +
                "|head -4 -10" + STEP,
            ".70: armR -94 0 -4|foreR -10|handR 40 50 0|armL -70 0 50|foreL -20|chest 10 18|spine 10" +
                "|head -4 -10" + STEP,
            "1.1:"),

        // jaw first, tongs second
        ["tongs"] = new("armL 10 0 30|foreL -40|armR -10 0 -34|foreR -80 0 0|handR 0 -20 0|thighL -6 4 3|shinL 8" +
            "|thighR 4 -6 -3|shinR 8", .48f,
            "0:",
            ".30: jaw 10|armR -40 0 -60|foreR -90|armL -60 0 50|foreL -60|chest -14 -24|hips 0 -10|head -6 10" +
                "|thighL -20|shinL 20",
            ".48: jaw 34|armR -92 0 0|foreR -10|handR 70|armL 20 0 50|chest 18 22|spine 8|hips 0 12|head 8 0" +
                "|thighL -34|shinL 30|thighR 20",
            ".66: jaw 0|armR -80 0 0|foreR -20|handR 70|armL 20 0 50|chest 18 20|spine 8|hips 0 12|head 8 0" +
                "|thighL -34|shinL 30|thighR 20",
            "1.1:")
        {
            Idle = new[]
            {
                "0:", ".6: jaw 8|+chest 3 0 2|+head 0 0 -3",
                "1.2: +chest 0 0 -2" + BOUNCE, "1.8: jaw 8|+chest 3 0 2|+head 0 0 3"
            }
        },

        ["mask"] = new("armL -10 0 44|foreL -50 30 0|armR -16 0 -58|foreR -84 0 0|handR 0 -20 0|chest 0 -6" +
            "|head 0 0 8" + NARROW, .50f,
            "0:",
            ".32: armR -50 0 -70|foreR -110|armL -60 0 80|foreL -30|chest -14 -20|spine -8|head -10 20 14",
            ".50: armR -92 0 4|foreR -6|handR 20|armL 10 0 90|foreL -10|chest 16 20|spine 16|head 10 -10 -10" + STEP,
            ".70: armR -90 0 4|foreR -6|handR 20|armL 10 0 90|foreL -10|chest 16 20|spine 17|head 10 -10 -14" + STEP,
            "1.1:"),

        // the drum is a warning; the head is the blow
        ["drum"] = new("armL -26 0 34|foreL -74 -30 0|handL 60|armR -26 0 -34|foreR -74 30 0|handR 60|chest 0 -4" +
            "|head 0 8" + FIRM, .48f,
            "0:",
            ".32: arm* 30 0 50|fore* -30|spine -18|chest -20|neck -14|head -8" + BACK,
            ".48: arm* 60 0 40|fore* -10|spine 46|chest 34|neck 22|head 12" + LUNGE,
            ".64: arm* 58 0 40|fore* -10|spine 46|chest 36|neck 22|head 12" + LUNGE,
            "1.1:")
        {
            Idle = new[]
            {
                "0: handL 60|handR 20", ".3: handL 20|handR 60", ".6: handL 60|handR 20|+chest 2",
                ".9: handL 20|handR 60", "1.2: handL 60|handR 20|+spine 3", "1.5: handL 20|handR 60",
                "1.8: handL 60|handR 60", "2.1: handL 10|handR 10|+head 3"
            }
        },

        // the arm that was never carved comes down like the beam it is
        ["beam"] = new("armL -20 0 24|foreL -40|armR 4 0 -22|foreR -8 0 0|chest 0 -6|head 6 12" + FIRM, .52f,
            "0:",
            ".34: armR -168 0 -20|foreR -10|armL -50 0 40|foreL -30" + COIL + BACK,
            ".52: armR -76 0 4|foreR -4|armL 30 0 40|foreL -20|chest 22 20|spine 30 8|hips 0 12|head -20 -8" + LUNGE,
            ".74: armR -70 0 4|foreR -4|armL 30 0 40|foreL -20|chest 22 20|spine 31 8|hips 0 12|head -20 -8" + LUNGE,
            "1.2:"),
    }.ToFrozenDictionary();

    // the archer's turned body
    const string AIM = "|thighL -16 20 13|shinL 13|thighR 14 -30 -13|shinR 9";
    /// <summary>
    /// The archer at full draw, for the keys from .56 to .80. The chest turns -56 and the head 56,
    /// so the face stays on the mark. No right arm is given: at .56 and .66 the nock entry stands
    /// in for it, and after the shot at .66 the keys write it out as it flies back. AIM is already
    /// included, so don't append it again. Both pieces may stand below All only because they are
    /// const; as static readonly fields they would still be null when All is built, and their
    /// angles would silently vanish from the text.
    /// </summary>
    const string DRAWN = "|armL -86 52 0|foreL -2|chest 0 -56|spine -3|head 0 56" + AIM;
}

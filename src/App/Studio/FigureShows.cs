/*
 * Describes which figures stand on the canvas, how large, and what each does; FigureStage loads
 * and places them. Of shows one rig in many ways, Cast the whole roster in rows. An act is called
 * anew at each round, on the same figure that was just switched off and on, so it has to bear
 * repetition.
 */
using System.Numerics;
using Quarnel.Content;
using Quarnel.Engine;
using static Quarnel.CharacterDef;
using static Quarnel.CombatWords;
using Quarnel.Ui;

namespace Quarnel.Cli;

/// <summary>One figure on the stage.</summary>
/// <param name="Feet">On the canvas, from its middle.</param>
/// <param name="Size">The height that it is given there.</param>
/// <param name="Act">What it is told each time the show begins.</param>
sealed record FigureShow(string Rig, LoadType Use, Vector2 Feet, float Size, string Caption, Action<Node>? Act = null);

/// <summary>Who stands where, and does what.</summary>
static class FigureShows
{
    /// <summary>
    /// Eight columns, from -470 to 1028.
    /// </summary>
    const float LEFT = -470, STEP = 214;

    static readonly Vector4 RED = new(.72f, .22f, .16f, 1), FROST = new(.62f, .8f, 1.25f, 1);

    /// <summary>
    /// A flag is a state that is switched on, a trigger a single push; a move may need both, and
    /// waiting needs neither.
    /// </summary>
    static readonly (string Caption, string? Flag, string? Trigger)[] MOVES =
    [
        ("waits", null, null), ("goes", BOOL_MOVE, TRIGGER_MOVE), ("strikes", null, TRIGGER_ATTACKDEFAULT), ("ability", null, TRIGGER_ABILITY),
        ("stunned", BOOL_STUN, null), ("thrown", null, TRIGGER_THROW), ("falls", null, TRIGGER_DIE), ("wins", null, TRIGGER_VICTORY),
    ];

    /// <summary>
    /// The tint is reverted before it is applied, since the act meets its own colour again in the
    /// next round.
    /// </summary>
    static readonly (string Caption, LoadType Use, Action<Node>? Act)[] LOOKS =
    [
        ("other side", LoadType.Combat, figure => Each(figure, renderer => SetTintColor(renderer, RED))),
        ("tinted", LoadType.Combat, figure => { ColorModifier.Revert(figure, figure); ColorModifier.Modify(figure, FROST, figure, true, ""); }),
        ("hit", LoadType.Combat, figure => Each(figure, renderer => SetBrightness(renderer, .1f))),
        ("pale", LoadType.Combat, figure => Each(figure, renderer => SetDesatura(renderer, 1))),
        ("decaying", LoadType.Combat, figure => Each(figure, renderer => SetDecay(renderer, .38f))),
        ("statue", LoadType.Statue, figure => new AnimatorProxy(figure).speed = 0),
        ("healed", LoadType.Combat, figure => Play("heal", figure)),
        ("dazed", LoadType.Combat, figure => Play("fx_buff_stun", figure)),
    ];

    /// <summary>Large for viewers, in each movement of a battle, in every look, and ever farther away.</summary>
    public static IEnumerable<FigureShow> Of(string rig)
    {
        yield return new(rig, LoadType.Viewer, new(-850, -400), 660, rig);
        foreach (var (i, (caption, flag, trigger)) in MOVES.Index())
            yield return new(rig, LoadType.Combat, new(LEFT + i * STEP, -560), 290, caption, figure => Tell(new(figure), flag, trigger));
        foreach (var (i, (caption, use, act)) in LOOKS.Index()) yield return new(rig, use, new(LEFT + i * STEP, -110), 290, caption, act);
        yield return new(rig, LoadType.City, new(LEFT, 330), 220, "in town", figure => Tell(new(figure), null, CityStates.TRIGGER_WALK));
        // Only troops have this one; for other rigs the second column stays empty.
        if (Roster.Troops.Any(troop => troop.Asset == rig)) yield return new(rig, LoadType.Icon, new(LEFT + STEP, 330), 220, "mesh by mesh", SwapMeshes);
        yield return new(rig, LoadType.Combat, new(LEFT + 7 * STEP, 330), 220, "struck", Strike);
        yield return new(rig, LoadType.Viewer, new(-850, 370), 220, "own shadow", GiveShadow);
        // Starts two columns in, after the town and mesh figures, and ends in the seventh, before
        // the struck one.
        foreach (var (i, size) in new[] { 220, 150, 100, 70, 48 }.Index()) yield return new(rig, LoadType.Combat, new(LEFT + (i + 2) * STEP, 330), size, $"{size} px");
    }

    /// <summary>Every rig that there is, once.</summary>
    public static IEnumerable<FigureShow> Cast()
    {
        IEnumerable<Role>[] rows = [Roster.Heroes, Roster.Leaders, Roster.Troops, Roster.Bosses, Roster.Things];
        // Spreads a row evenly about the middle: four figures stand 575 apart, the first at -862.
        // Rows go down by 258 from 420 to -612, and the fifth is drawn smaller.
        return rows.SelectMany((row, line) => row.Select((role, i) =>
            new FigureShow(role.Asset, LoadType.Combat, new(((i + .5f) / row.Count() - .5f) * 2300, 420 - line * 258), line < 4 ? 195 : 130, role.Stem)));
    }

    /// <summary>
    /// Nothing here takes a flag back; that is left to the switching off and on before each round.
    /// </summary>
    static void Tell(AnimatorProxy figure, string? flag, string? trigger)
    {
        if (flag is not null) figure.SetBool(flag, true);
        if (trigger is not null) figure.SetTrigger(trigger);
    }

    /// <summary>The same soldier, moved without the graphics card's help.</summary>
    static void SwapMeshes(Node figure)
    {
        // A figure whose mesh has no motion of its own, or that has no plain mesh renderer, stays
        // as it was loaded.
        if (figure.Get<MeshRenderer>()?.Mesh is not { Motion: { } motion } body) return;
        var (player, gait) = (figure.Add<QMeshAnimator>(), new MeshAnimation(body, STATE_LOCOMOTION));
        // Locomotion is put in as the idle gait, so it plays without being asked for.
        new MeshAnimatorConfigCity { fps = (int)motion.FrameRate, idle = gait }.SetupAnimator(player);
        player.updateWhenOffscreen = true;
    }

    static void Strike(Node figure)
    {
        // Finds the component of the round before, so that blows do not multiply with each
        // repetition.
        var blows = figure.GetOrAdd<ElementFXMgrTest>();
        blows.testInterval = .1f;
        blows.testCount = 2;
        blows.areaSize = .8f;
        blows.scaleMin = .4f;
        blows.scaleMax = .7f;
    }

    static void GiveShadow(Node figure)
    {
        figure.Child("MSH_Seat").Show(false);
        // Set up in the first round only; later rounds find the shadow there.
        if (figure.Get<ShadowFaker>() is null) ShadowFaker.Setup(figure, enableBlur: true);
    }

    static void Play(string effect, Node figure) => FXMgr.PlayFX(effect, figure, default, default);

    static void Each(Node figure, Action<Renderer> what) => figure.GetAllDown<Renderer>().ForEach(what);
}

/*
 * Checks the program's dialog and screen layouts without fighting, clicking or waiting for a
 * realm. One test loads the built-in words and the picture names, then runs LayoutCheck over an
 * assembly and hands it an inspector for the components. The inspector returns null for a
 * component in order, or a sentence that ends up in the failure message. It looks up names of
 * effects, sounds and pictures in sets drawn from the content plan, and messages by reflection on
 * the classes that should receive them. The other test reads dialog settings from the layout heads
 * alone.
 */
using System.Collections.Frozen;
using System.Reflection;
using Quarnel.Content;
using Quarnel.Content.Pictures;
using Quarnel.Ui.Testing;

namespace Quarnel.Tests;

/// <summary>Every layout of the program, with its real texts and letters; of the pictures only the names.</summary>
public sealed class LayoutTests : WorldTest
{
    const BindingFlags ANY = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic;

    /// <summary>
    /// Made on first use and kept from then on, as packing runs every built-in job but the skin.
    /// The skin's names are registered separately, through Atlases.
    /// </summary>
    internal static readonly Lazy<Bundle> s_words = new(() => new("words", BundleWriter.Pack(ContentPlan.All
        .Where(job => job.Bundle == ContentPlan.BUILT_IN && job.Name != "skin").SelectMany(job => job.Make(new())))));

    /// <summary>
    /// The job names are enough here, so no effect is ever made for this set.
    /// </summary>
    static readonly FrozenSet<string> s_effects = [.. ContentPlan.All.Where(static job => job.Bundle == "fxs").Select(static job => job.Name)];
    static readonly FrozenSet<string> s_pictures = [.. PictureJobs.All().Select(static job => job.Name)];
    /// <summary>
    /// Dialogs must name one of these events in full. A GameUIPlaySound holds just the beginning,
    /// and passes if some event starts with that name and an underscore.
    /// </summary>
    static readonly FrozenSet<string> s_sounds = [.. DesignSheets.Get("UISound").Rows.Select(static row => row["UI Event"])];

    [Theory]
    [InlineData("Quarnel.Ui")]
    [InlineData("Quarnel.Game")]
    public void Layouts_fit_their_classes_and_every_screen(string assembly)
    {
        Layouts.Use(typeof(GameCore).Assembly);
        Ui.Skin.Load(s_words.Value);
        // The texts have to be in place before the check runs, because widths and heights depend
        // on them.
        s_words.Value.Load<Node>("Localization")!.Copy();
        Atlases.Add(GameContent.SkinNames());

        // A component gives one complaint at most: the back key is looked at once its names are
        // found in order.
        var mistakes = LayoutCheck.Run(Assembly.Load(assembly), inspect: static component => NameNobodyKnows(component) ?? WindowThatIgnoresTheBackKey(component));
        Assert.True(mistakes.Count == 0, string.Join("\n", mistakes));
    }

    /// <summary>To a player who asked for it, a dialog that waits behind another seems dead.</summary>
    [Fact]
    public void Only_notices_wait_behind_an_open_dialog()
    {
        Layouts.Use(typeof(GameCore).Assembly);
        var patient = Layouts.Heads("dialog").Where(static head =>
        {
            // A fresh configuration for each head, so that no value carries over from the layout
            // before.
            var dialog = new GameUIObjects.DialogCfg();
            head.Fill(dialog);
            return dialog.priority > 5;
        });
        // The list is compared in order and in full, so a further dialog with a priority above 5
        // fails here until it is added on purpose.
        Assert.Equal(["CityNotice", "HeroesPromoDialog"], patient.Select(static head => head.Name));
    }

    /// <summary>Without a button for it, the key would close what lies behind, or nothing. It is told at the backdrop of a dialog or of a window that is hidden at first.</summary>
    static string? WindowThatIgnoresTheBackKey(Component component)
    {
        if (component is not Widget { Touchable: true } backdrop || !CoversScreen(backdrop)) return null;
        // An active backdrop is a child of the window it belongs to; a hidden one is taken for the
        // window itself.
        var window = backdrop.Node.Active ? backdrop.Node.Parent : backdrop.Node;
        // An active window that is no dialog is a plain part of a screen and needs no back button.
        // A hidden one is checked even if it is no dialog.
        if (window is null || window.Active && window.Get<IGameDialog>() is null) return null;
        if (window.Get<IGameDialog>() is GameDialogSelectServer or GameDialogLogin or GameDialogServerMaintenance) return null;      // nothing leads past them
        // Hidden buttons count as well, since they may be shown later. A window without a single
        // button gives the player nothing to close it with, and passes.
        var canBeClosed = window.GetDown<Button>(inactiveToo: true) is not null;
        return canBeClosed && window.GetDown<UIBackButton>(inactiveToo: true) is null ? "what it covers can be closed, but not by the back key" : null;
    }

    /// <summary>
    /// Both sides must reach the active size of the root: a bar as wide as the screen but lower is
    /// no backdrop.
    /// </summary>
    static bool CoversScreen(Widget widget) => widget.Width >= Root.ActiveWidth && widget.Height >= Root.ActiveHeight;

    /// <summary>The game only shrugs at a wrong name: nothing is heard or seen.</summary>
    static string? NameNobodyKnows(Component component) => component switch
    {
        GameButtonFx button => Unknown("effect", button.effectName, s_effects.Contains),
        GameUIPlaySound element => Unknown("sound", element.element, static name => s_sounds.Any(heard => heard.StartsWith(name + "_", StringComparison.Ordinal))),
        UINamedTexture picture => Unknown("texture", picture.Texture, s_pictures.Contains),
        GameDialogResourceCostConfirm dialog => Unknown("effect", dialog.effectName, s_effects.Contains) ?? Unknown("sound", dialog.soundStr, s_sounds.Contains),
        GameDialogCityNoticeInfo dialog => Unknown("effect", dialog.effectName, s_effects.Contains) ?? Unknown("sound", dialog.soundStr, s_sounds.Contains),
        ButtonRedirector { target: { } target } button => Unheard(button.message, target),
        ButtonRedirector button => UnheardAbove(button.message, button.Node),
        ButtonTestDebug button => UnheardAbove(button.clickMessage, button.Node),
        CueSheet sheet => sheet.cues.Select(cue => Unheard(cue.send, cue.target ?? sheet.Node.Parent!) ?? Unheard(cue.undo ?? "", cue.target ?? sheet.Node.Parent!))
            .FirstOrDefault(static mistake => mistake is not null),
        _ => null,
    };

    /// <summary>
    /// For messages that travel upwards: one listener on the node or on any ancestor is enough.
    /// </summary>
    static string? UnheardAbove(string message, Node node)
    {
        for (var at = node; at is not null; at = at.Parent)
            if (Unheard(message, at) is null) return null;
        // The loop has already failed at this very node, so this returns the complaint and not
        // null.
        return Unheard(message, node);
    }

    /// <summary>
    /// An empty message means that nothing is sent, which is no mistake.
    /// </summary>
    static string? Unheard(string message, Node node) =>
        message == "" || node.Components.Any(component => Hears(component.GetType(), message)) ? null : $"nobody hears '{message}'";

    /// <summary>
    /// Climbs the base types by hand, because reflection on a derived class leaves out the private
    /// methods of its bases. Past the last base the type is null, and the answer is no.
    /// </summary>
    static bool Hears(Type? type, string message) =>
        type is not null && (type.GetMember(message, MemberTypes.Method, ANY).Length > 0 || Hears(type.BaseType, message));

    /// <summary>
    /// An empty name stands for no effect, sound or picture at all and passes. Otherwise an unknown
    /// name "Foo" of kind "sound" reads "no sound 'Foo'".
    /// </summary>
    static string? Unknown(string kind, string name, Func<string, bool> isKnown) => name == "" || isKnown(name) ? null : $"no {kind} '{name}'";
}

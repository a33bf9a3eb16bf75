using Quarnel.Content.Effects;
using Quarnel.Content.Lettering;
using Quarnel.Content.Pictures;
using Quarnel.Content.Sounds;
using Quarnel.Content.Vistas;

namespace Quarnel.Content;

/// <summary>Everything the builder makes.</summary>
public static class ContentPlan
{
    /// <summary>The bundle that the program opens by itself, for what it shows before all others are checked.</summary>
    public const string BUILT_IN = "builtin";

    public static IEnumerable<ContentJob> All =>
    [
        .. StartBundles.Jobs(), .. GameTexts.Jobs(), .. DesignSheets.Jobs(), .. Typefaces.Jobs(), .. PictureJobs.All(), .. SoundJobs.All(), .. EffectJobs.All(),
        .. FigureJobs.All(), .. PlaceJobs.All(), .. BoardJobs.All(), .. VistaJobs.All(), .. VistaJobs.Pages().Select(static page => page with { IsMissedAtOnce = true })
    ];
}

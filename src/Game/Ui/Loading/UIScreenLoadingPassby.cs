namespace Quarnel;

/// <summary>What the loading screen shows: a task's progress, and the look in which it does.</summary>
public sealed class UIScreenLoadingPassby(ITask? task, string layout, string? tipCategory, string? imageCategory, UILoadingHeroInfo? loadingHeroInfo)
{
    public const string TITLE_LAYOUT = "TitleScreen", DEFAULT_LAYOUT = "normal";

    public readonly ITask? task = task;
    public readonly string layout = layout;
    public readonly string? tipCategory = tipCategory, imageCategory = imageCategory;
    public readonly UILoadingHeroInfo? loadingHeroInfo = loadingHeroInfo;
}

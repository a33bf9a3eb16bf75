using System.Runtime.InteropServices;
using Quarnel.Engine;
using SkiaSharp;

namespace Quarnel.Content.Pictures;

/// <summary>Icons as single textures, and one atlas for the interface's skin with its small signs.</summary>
public static class PictureJobs
{
    public const string PROGRAM_ICON = "icon_program";

    /// <summary>Pictures of which only the middle shows, so many times as wide as high.</summary>
    const string BANNER = "banner_";
    const int BANNER_WIDTH = 1280, BANNER_SHAPE = 4;

    const int ICON_SIZE = 192, LARGE_SIZE = 448, SIGN_SIZE = 96, FRAME_SIZE = 160, ATLAS_WIDTH = 2048, SIGNS_WIDTH = 512;

    /// <summary>Icons that stand in lines of text, on buttons and in bars, by the first letters of their names.</summary>
    static readonly string[] SIGNS = ["icon_sign_", "icon_menu_", "icon_stat_", "icon_res", "icon_element_", "icon_star_", "icon_exp", "icon_mail", "icon_gear", "icon_daily_buff", "like_heart", "empty_heart",
        "icon_up_", "icon_down_", "icon_pvpsymbol", "icon_chest_common", "icon_chest_epic"];
    static readonly string[] FRAMES = ["frame_ability_0", "frame_diamond_", "frame_square_", "frame_shard_", "frame_octa_", "frame_rune_", "fragment_", "Square-",
        "Character_Frame_Backing", "Square_Frame_Back"];

    /// <summary>Small pictures between the words of a text: the chat's faces, in the order in which they are offered, and the signs of blessings and curses.</summary>
    static readonly string[] FACES =
        ["smile", "grin", "wink", "love", "blush", "cheer", "cool", "tongue", "hmm", "gasp", "sad", "tears", "angry", "wince", "dizzy", "sleepy"];
    static readonly string[] BUFFS = ["icon_up_", "icon_down_"];

    /// <summary>Icons that also hang as the main picture of a window.</summary>
    static readonly string[] LARGE = ["picture_", "portrait_sign_", "frame_player_", "icon_building_"];

    /// <summary>Whether an icon also lies in the interface's atlas, for layouts to name.</summary>
    public static bool IsInSkin(string icon) => SIGNS.Any(icon.StartsWith) || IsFrame(icon);

    public static bool IsFrame(string icon) => FRAMES.Any(icon.StartsWith);

    public static IEnumerable<ContentJob> All()
    {
        var icons = new IconBook();
        var tables = ContentFiles.Text("Pictures/parts.txt") + ContentFiles.Text("Pictures/icons.txt");
        foreach (var icon in icons.All)
            yield return new("icons", icon.Name, _ => Texture(icon)) { Code = "Pictures", Inputs = tables, Cost = .01f };
        yield return new("default", "ICON_DEFAULT", _ => Texture(icons["ICON_DEFAULT"])) { Code = "Pictures", Inputs = tables };
        yield return new(ContentPlan.BUILT_IN, PROGRAM_ICON, _ => Texture(icons[PROGRAM_ICON])) { Code = "Pictures", Inputs = tables };
        yield return new("chaos", "statue_detail", _ => StoneGrain.Make()) { Code = "Modelling Pictures", Cost = .5f };
        yield return new(ContentPlan.BUILT_IN, "skin", _ => PackSkin(icons)) { Code = "Pictures", Inputs = tables + ContentFiles.Text("Pictures/skin.txt"), Cost = 1 };
        yield return new(ContentPlan.BUILT_IN, "emoji", _ => PackSigns("emoji", FACES.Select(name => icons[name]))) { Code = "Pictures", Inputs = tables };
        yield return new(ContentPlan.BUILT_IN, "buffs", _ => PackSigns("buffs", icons.All.Where(icon => BUFFS.Any(icon.Name.StartsWith)))) { Code = "Pictures", Inputs = tables };
    }

    static Texture Texture(Icon icon)
    {
        if (icon.Name.StartsWith(BANNER))
        {
            using var strip = new SKBitmap(BANNER_WIDTH, BANNER_WIDTH / BANNER_SHAPE, SKColorType.Rgba8888, SKAlphaType.Premul);
            using var canvas = new SKCanvas(strip);
            icon.Draw(canvas, 0, (strip.Height - BANNER_WIDTH) / 2f, BANNER_WIDTH);
            return Texture(strip, hasLevels: true);
        }
        using var picture = icon.Render(LARGE.Any(icon.Name.StartsWith) ? LARGE_SIZE : ICON_SIZE);
        return Texture(picture, hasLevels: true);
    }

    /// <summary>The atlas as texture "skin", and what lies where as text "skin".</summary>
    static BundleEntry[] PackSkin(IconBook icons)
    {
        var atlas = new AtlasPacker(ATLAS_WIDTH);
        foreach (var part in new Skin(icons).Parts) atlas.Add(part);
        foreach (var icon in icons.All.Where(static icon => IsInSkin(icon.Name)))
            atlas.Add(new(icon.Name, [0, 0, 0, 0], 0, icon.Render(IsFrame(icon.Name) ? FRAME_SIZE : SIGN_SIZE)));
        return Pack(atlas, "skin");
    }

    static BundleEntry[] PackSigns(string name, IEnumerable<Icon> icons)
    {
        var atlas = new AtlasPacker(SIGNS_WIDTH);
        foreach (var icon in icons) atlas.Add(new(icon.Name, [0, 0, 0, 0], 0, icon.Render(SIGN_SIZE)));
        return Pack(atlas, name);
    }

    static BundleEntry[] Pack(AtlasPacker atlas, string name)
    {
        var (picture, table) = atlas.Pack();
        using (picture) return [AssetFormat.Pack(Texture(picture, hasLevels: false, name)), AssetFormat.Pack(new TextAsset(table) { Name = name })];
    }

    /// <summary>Skia paints with colours times alpha; textures keep them apart.</summary>
    public static Texture Texture(SKBitmap picture, bool hasLevels, string name = "")
    {
        var info = new SKImageInfo(picture.Width, picture.Height, SKColorType.Rgba8888, SKAlphaType.Unpremul);
        var pixels = new byte[info.BytesSize];
        using var pixmap = picture.PeekPixels();
        var pin = GCHandle.Alloc(pixels, GCHandleType.Pinned);
        try { pixmap.ReadPixels(info, pin.AddrOfPinnedObject(), info.RowBytes); }
        finally { pin.Free(); }
        return new(picture.Width, picture.Height, TextureFormat.Rgba8, pixels) { Name = name, HasLevels = hasLevels };
    }
}

using static System.MathF;

namespace Quarnel.Content.Vistas;

/// <summary>
/// The pictures of the hub's pages. A page of 2400 by 1350 canvas units is what <see cref="Road.Page"/> sees; its picture goes on
/// round it to 3200 by 1920, so that it fills narrow and wide screens without growing.
/// </summary>
static class MapPages
{
    public const string PREFIX = "map_page_";
    public const int WIDTH = 2240, HEIGHT = 1344;
    const float TALLER = 1920f / 1350;

    public static Vista Of(int chapter)
    {
        var page = Road.Page(chapter);
        var lens = page with { Fov = Atan(Tan(page.Fov * PI / 360) * TALLER) * 360 / PI };
        return new(PREFIX + chapter, lens, Road.Weather, static scene => scene.Map()) { IsLate = chapter > 1, Cost = 12 };
    }
}

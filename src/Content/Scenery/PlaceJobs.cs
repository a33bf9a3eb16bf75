/*
 * Lists the jobs that turn places, buildings and props into packed assets. All only pairs names
 * with functions; the modelling waits until a job is run with its context. The city's ground, its
 * lamps and the fields go through context.Share under a key, and the building jobs all ask for the
 * lamps under the same one.
 */
using System.Numerics;
using Quarnel.Engine;

namespace Quarnel.Content;

/// <summary>Builds all places: the ground of each, and the city's buildings one by one.</summary>
public static class PlaceJobs
{
    public static IEnumerable<ContentJob> All() =>
    [
        Job("City", 6, context => PlaceAssets.Ground(context.Share("city", City.Ground), City.Dusk)),
        .. City.Lots.Select(lot => Job(lot.Type, 1, context => PlaceAssets.Building(lot, context.Share<List<(Vector3, float)>>("city lamps", City.Lamps)))),
        .. Fields.All.Select(field => Job(field.Name, 4, context => PlaceAssets.Ground(context.Share(field.Name, () => Fields.Build(field, 0))))),
        Job(Fields.ICE_BLOCK, 1, _ => PlaceAssets.Prop(Fields.ICE_BLOCK, Fields.IceBlock())),
        Job(Fields.CELLAR_LAMP, 1, _ => PlaceAssets.Prop(Fields.CELLAR_LAMP, Fields.CellarLamp())),
        Job(Fields.CELLAR_HOLE, 1, _ => PlaceAssets.Prop(Fields.CELLAR_HOLE, Fields.CellarHole())),
        Job(Fields.CELLAR_FRAME, 1, _ => PlaceAssets.Prop(Fields.CELLAR_FRAME, Fields.CellarFrame())),
        Job(Fields.CELLAR_DRUM, 1, _ => PlaceAssets.Prop(Fields.CELLAR_DRUM, Fields.CellarDrum())),
        Job("Map", 8, _ => PlaceAssets.Ground(Road.Build(0))),
        Job(Heath.NAME, 6, _ => PlaceAssets.Ground(Heath.Build(0))),
        .. Heath.Marks.Select(mark => Job(mark.Name, 1, _ => PlaceAssets.Prop(mark.Name, mark.Build(), ("Flag", mark.Pole)))),
    ];

    /// <summary>
    /// Spreading the result into a list runs make to its end inside the job, which matters because
    /// PlaceAssets.Building yields its objects lazily. The seconds are handed on as the job's Cost.
    /// </summary>
    static ContentJob Job(string name, float seconds, Func<BuildContext, IEnumerable<EngineObject>> make) =>
        new("scene_shared", name, context => [.. make(context).Select(AssetFormat.Pack)]) { Code = "Modelling Scenery", Chapter = 1, Cost = seconds };
}

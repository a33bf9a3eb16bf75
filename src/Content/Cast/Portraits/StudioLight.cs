using System.Numerics;

namespace Quarnel.Content;

/// <summary>The lamps of a studio: a key, a rim from behind, and a dome in three colours.</summary>
sealed record StudioLight(Vector3 KeyFrom, Vector3 Key, Vector3 RimFrom, Vector3 Rim, Vector3 Zenith, Vector3 Horizon, Vector3 Ground)
{
    /// <param name="rim">The colour that shines on edges from behind.</param>
    public static StudioLight Day(string rim) => new(
        Lens.Towards(38, 42), new Vector3(1, .86f, .66f) * 3.6f, Lens.Towards(-140, 22), Studio.Linear(Paint.Hex(rim)) * 3.4f,
        new Vector3(.34f, .46f, .78f) * .95f, new Vector3(.62f, .55f, .60f) * .75f, new Vector3(.30f, .20f, .20f) * .6f);

    public static StudioLight Evening => new(
        Lens.Towards(-42, 24), new Vector3(1, .72f, .44f) * 4.2f, Lens.Towards(150, 16), new Vector3(1, .42f, .16f) * 4.4f,
        new Vector3(.36f, .34f, .72f) * .85f, new Vector3(.80f, .50f, .46f) * .75f, new Vector3(.34f, .19f, .20f) * .6f);
}

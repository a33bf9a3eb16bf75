/*
 * Turns the effect book into jobs that each build one bundle. All lists them: the shared sheet of
 * pieces, a flash for each paint, a bundle for each effect in each colouring that is asked for,
 * and one for each pack. Packing happens later, when a job's delegate runs, and those delegates
 * share one book. The bundles refer to each other by name only, so names must come from NameOf or
 * SHEET on both sides.
 */
using System.Globalization;
using System.Numerics;
using Quarnel.Content.Pictures;
using Quarnel.Engine;

namespace Quarnel.Content.Effects;

/// <summary>
/// Effects as the game asks for them: by name a configuration with its template, for abilities a pack of such templates.
/// All share one material, so that many are drawn at once.
/// </summary>
static class EffectJobs
{
    const string CODE = "Effects Pictures", SHEET = "fx_pieces";
    const float PRESENTATION = 1.2f;        // seconds for which a hero's ability holds the stage

    public static IEnumerable<ContentJob> All()
    {
        var book = new EffectBook();
        // Both tables go into the inputs of every job, so an edit to either one alters them all.
        var table = ContentFiles.Text("Effects/effects.txt") + ContentFiles.Text("Pictures/parts.txt");
        // Effects in their own paint, and the recoloured ones that packs ask for. Several packs
        // may name the same call, and without Distinct it would get several jobs of one name.
        var calls = book.Effects.Select(effect => effect.Name).Concat(book.Packs.SelectMany(pack => pack.Effects)).Distinct();
        yield return new("fx_shared", SHEET, _ => PackMaterial()) { Code = CODE, Inputs = table };
        foreach (var paint in Flashes.PAINTS)
            yield return new("fx_shared", Flashes.NameOf(paint), _ => Flashes.Pack(paint)) { Code = CODE, Inputs = table };
        foreach (var call in calls) yield return new("fxs", NameOf(call), _ => PackEffect(book, call)) { Code = CODE, Inputs = table };
        foreach (var pack in book.Packs) yield return new("fxs", pack.Name, _ => [Pack(pack)]) { Code = CODE, Inputs = table };
    }

    static BundleEntry[] PackMaterial()
    {
        using var picture = Pieces.Paint();
        var texture = PictureJobs.Texture(picture, hasLevels: true, SHEET);
        return [AssetFormat.Pack(texture), AssetFormat.Pack(MaterialWith(texture))];
    }

    /// <summary>
    /// PackEffect passes null because it packs no picture of its own; the material that holds the
    /// picture is packed once, by PackMaterial, under the same name.
    /// </summary>
    static Material MaterialWith(Texture? texture)
    {
        var material = new Material(new Shader(Shader.SPARK) { IsTransparent = true }) { Name = SHEET };
        // The grid by which a burst's cell, a column and a row, is found on the sheet; it has to
        // agree with how Pieces paints it.
        material.Set(Property.SHEET, new Vector4(Pieces.COLUMNS, Pieces.ROWS, 0, 0));
        material.Set(Property.PICTURE, texture);
        return material;
    }

    /// <summary>The pieces, a node that plays them, and the configuration by which the game finds both.</summary>
    static BundleEntry[] PackEffect(EffectBook book, string call)
    {
        var name = NameOf(call);
        var effect = book.Make(call);
        (effect.Name, effect.Material) = (name, MaterialWith(null));
        var template = Node.Template(name);
        template.Tag = "Reusable";
        template.Add<ParticleSystem>().Effect = effect;
        if (!book.IsLasting(call)) template.Add<ForeignComponent>().ClassName = "Quarnel.FXAnimCtrl";
        // Template and configuration carry the same name as the effect, and the "template" field
        // holds that name as text, so a rename has to reach all of them.
        return [AssetFormat.Pack(effect), AssetFormat.Pack(template), DataAsset.Pack(name, "Quarnel.FXConfig", new Dictionary<string, object?> { ["template"] = name, ["loop"] = effect.Loops })];
    }

    static BundleEntry Pack(EffectPack pack)
    {
        var fields = new Dictionary<string, object?>();
        foreach (var (slot, words) in pack.Slots)
        {
            // The three settings named here are the ones EffectPack.Effects leaves out. A new
            // setting has to be added in both places, or its first word is taken for an effect and
            // fails the lookup in the book.
            switch (slot)
            {
                // Words may be missing: "shake" alone gives Execute and Small, "shake cast large"
                // gives Cast and Large.
                case "shake":
                    fields["m_screenShake"] = true;
                    fields["m_screenShakePoint"] = words.Contains("cast") ? "Cast" : "Execute";
                    fields["m_screenShakeSize"] = words.Contains("large") ? "Large" : "Small";
                    break;
                case "zoom":
                    fields["m_presentationZoomOffset"] = float.Parse(words[0], CultureInfo.InvariantCulture);
                    break;
                case "tint":
                    fields["m_buffColorString"] = words[0];
                    break;
                default:
                    // The same naming as in All, so "heal:tide" points to the bundle "heal_tide".
                    fields[FieldOf(slot)] = NameOf(words[0]);
                    break;
            }
        }
        if (pack.IsForAbility) fields["m_presentationTime"] = PRESENTATION;
        return DataAsset.Pack(pack.Name, pack.IsForAbility ? "Quarnel.AbilityFXPack" : "Quarnel.AbilityFXPackPayload", fields);
    }

    /// <summary>
    /// An unknown slot throws, so a misspelt word in the table stops the job instead of leaving a
    /// field unset.
    /// </summary>
    static string FieldOf(string slot) => slot switch
    {
        "core" => "m_coreCastFX",
        "cast" => "m_abilityCastFX",
        "hand" => "m_handCastFX",
        "trail1" => "m_weaponTrail01",
        "trail2" => "m_weaponTrail02",
        "trail3" => "m_weaponTrail03",
        "struck" => "m_soldierHitFX",
        "projectile" => "m_projectile",
        "hit" => "m_projectileHitFX",
        "target" => "m_targetFX",
        "execute" => "m_executeFX",
        "persistent" => "m_persistentFX",
        _ => throw new FormatException("no slot of an effect pack: " + slot),
    };

    static string NameOf(string call) => call.Replace(':', '_');
}

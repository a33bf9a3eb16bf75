/*
 * Stores a material as its shader's label and flags, then a counted list of values, each with its
 * name, its colour and the name of its picture.
 */
using System.Numerics;

namespace Quarnel.Engine;

sealed class MaterialFormat() : AssetFormat<Material>("material")
{
    protected override void Write(Material material, AssetWriter to)
    {
        to.Write(material.Shader.Label);
        to.Write(material.Shader.IsTransparent);
        to.Write(material.Instanced);
        to.Write(material.Values.Count);
        foreach (var id in material.Values.Ids)
        {
            to.Write(Material.NameOf(id));      // numbers differ from run to run
            to.WriteAll<Vector4>([material.Colour(id)]);
            to.WriteName(material.Picture(id));
        }
    }

    protected override Material Read(AssetReader from)
    {
        // The inner initializer runs before the outer one, which gives the written order: label,
        // IsTransparent, Instanced.
        var material = new Material(new Shader(from.ReadString()) { IsTransparent = from.ReadBoolean() }) { Instanced = from.ReadBoolean() };
        for (var count = from.ReadInt32(); count > 0; count--)
        {
            var id = Material.IdOf(from.ReadString());
            material.Set(id, from.ReadAll<Vector4>()[0]);
            // The reference is read in any case; where no picture is found, only the colour is
            // set.
            if (from.ReadNamed<Texture>() is { } picture) material.Set(id, picture);
        }
        return material;
    }
}

using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Quarnel.Engine;

/// <summary>Writes an asset's own part. Numbers lie as the processors of today keep them, low byte first.</summary>
public sealed class AssetWriter(Stream to) : BinaryWriter(to)
{
    /// <summary>Writes an array as it lies in memory.</summary>
    public void WriteAll<T>(ReadOnlySpan<T> items) where T : unmanaged
    {
        Write(items.Length);
        Write(MemoryMarshal.AsBytes(items));
    }

    public void WriteAll(IReadOnlyCollection<string> texts)
    {
        Write(texts.Count);
        foreach (var text in texts) Write(text);
    }

    /// <summary>Names an asset that is packed by itself.</summary>
    public void WriteName(Asset? asset)
    {
        if (asset.OrNone() is { Name: "" }) throw new InvalidOperationException($"A {asset!.GetType().Name} that other assets use needs a name.");
        Write(asset.OrNone()?.Name ?? "");
    }
}

public sealed class AssetReader(Stream from, Bundle bundle) : BinaryReader(from)
{
    public byte[] ReadRest() => ReadBytes((int)(BaseStream.Length - BaseStream.Position));

    /// <summary>How many items follow. Damaged bytes must not ask for more memory than the asset could fill.</summary>
    /// <param name="size">The least that one of them takes.</param>
    public int ReadCount(int size = 1)
    {
        var count = ReadInt32();
        if (count < 0 || (long)count * size > BaseStream.Length - BaseStream.Position) throw new InvalidDataException($"The asset can't hold {count} items.");
        return count;
    }

    public T[] ReadAll<T>() where T : unmanaged
    {
        var items = GC.AllocateUninitializedArray<T>(ReadCount(Unsafe.SizeOf<T>()));
        BaseStream.ReadExactly(MemoryMarshal.AsBytes(items.AsSpan()));
        return items;
    }

    public string[] ReadTexts()
    {
        var texts = new string[ReadCount()];
        for (var i = 0; i < texts.Length; i++) texts[i] = ReadString();
        return texts;
    }

    /// <summary>Finds an asset by the name that was written: in this bundle, in the other open ones, in what came with the program.</summary>
    public T? ReadNamed<T>() where T : EngineObject => ReadString() is { Length: > 0 } name ? (T?)Find(name, typeof(T)) : null;

    internal EngineObject? Find(string name, Type type)
    {
        var found = bundle.Load(name, type) ?? Assets.Find(name, type);
        if (found is null) Log.Warn($"Bundle \"{bundle.Name}\" uses the {type.Name} \"{name}\", which is nowhere to be found.");
        return found;
    }
}

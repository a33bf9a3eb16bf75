namespace Quarnel;

public interface IHeroPromoDataProvider
{
    string iconPath { get; }
    string briefStr { get; }
    string detailStr { get; }
    string titleStr { get; }
}

/// <summary>A notice that the town shows once: a picture and the keys of its texts.</summary>
public sealed record HeroPromoBaseData(string titleStr, string iconPath, string briefStr, string detailStr) : IHeroPromoDataProvider;

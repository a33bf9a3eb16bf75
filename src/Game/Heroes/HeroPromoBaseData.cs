/*
 * Names the four texts that a promotion's dialog reads, and implements them with a class that
 * returns its constructor's arguments, so they cannot change afterwards.
 */
namespace Quarnel;

/// <summary>What the dialog of a heroes' promotion shows.</summary>
public interface IHeroPromoDataProvider
{
    string iconPath { get; }
    string briefStr { get; }
    string detailStr { get; }
    string titleStr { get; }
}

public sealed class HeroPromoBaseData(string title, string iconpath, string brief, string detail) : IHeroPromoDataProvider
{
    public string iconPath => iconpath;
    public string briefStr => brief;
    public string detailStr => detail;
    public string titleStr => title;
}

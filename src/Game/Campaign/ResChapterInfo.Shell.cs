/*
 * Pairs a chapter's realm buff text with its element as plain data.
 */
namespace Quarnel;

public sealed partial class ResChapterInfo
{
    public string realmBuff = "";

    public Element element;
}

/*
 * Checks that a variant's path loses its folder, its extension and the closing b, and that the
 * base name ends at the first tilde.
 */
namespace Quarnel.Tests;

public sealed class AbTestTests
{
    [Theory]
    [InlineData("design/AllianceCampaign~red~twob.bytes", "AllianceCampaign", "AllianceCampaign~red~two")]
    [InlineData("AllianceCampaignb", "AllianceCampaign", "AllianceCampaign")]
    public void A_variants_name_tells_its_sheet(string path, string baseName, string fullName)
    {
        AbTestMgr.ParseFilePath(path, out var foundBase, out var foundFull);
        Assert.Equal((baseName, fullName), (foundBase, foundFull));
    }
}

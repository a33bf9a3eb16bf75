/*
 * Makes each font job's file, opens it with SkiaSharp and checks its family name and its glyphs.
 */
using Quarnel.Content.Lettering;
using SkiaSharp;

namespace Quarnel.Tests;

public sealed class TypefaceTests
{
    [Fact]
    public void Every_font_can_be_read_and_draws_the_languages_of_europe()
    {
        foreach (var job in Typefaces.Jobs())
        {
            using var face = SKTypeface.FromData(SKData.CreateCopy(job.Make(new())[0].Bytes));
            using var font = new SKFont(face);

            // Only the first word of the job's name must begin the family name.
            Assert.StartsWith(job.Name.Split(' ')[0], face.FamilyName);
            Assert.True(font.ContainsGlyphs("Brann, Größe Château Łódź 12,640 ÅØÞðñ €"), job.Name);
        }
    }
}

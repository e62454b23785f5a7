using Willowmend.ContentBuilder.Art;
using Willowmend.ContentBuilder.Files;
using Willowmend.ContentBuilder.Fonts;
using Willowmend.ContentBuilder.Fonts.Faces;
using Willowmend.ContentBuilder.Motion;
using Willowmend.ContentBuilder.Sounds;
using Willowmend.ContentBuilder.Templates;
using Willowmend.ContentBuilder.Texts;
using Willowmend.ContentBuilder.Tidying;
using Willowmend.ContentBuilder.Video;
using Willowmend.ContentBuilder.Village;

namespace Willowmend.ContentBuilder;

/// <summary>All steps of the content build.</summary>
public static class Steps
{
    public static readonly Step[] All =
    [
        new SoundStep(),
        new VideoStep(),
        new FileStep(),
        new SettingsStep(),
        new ArtStep(),
        new VillageStep(),
        new FaceStep(),
        new FontStep(),
        new MotionStep(),
        new TextStep(),
        new Tables.TableStep(),
        new TemplateStep(),
        new TidyingStep(),
    ];
}

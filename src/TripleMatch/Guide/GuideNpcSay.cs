namespace OutsideGuide;

/// <summary>Somebody who says what to do.</summary>
public sealed class GuideNpcSay : GuideGraphicBase
{
    /// <param name="canvasPoint">Where the words stand.</param>
    /// <param name="whoSay">The speaker's place among the characters; nobody is seen for one that there is not.</param>
    public void NpcSay(string key, Vector2 canvasPoint, int whoSay, DialogType dialogType, NpcPos npcPos, Vector2 characterOffset)
    {
        var (plain, bubbles, characters) = (Object.Find("TextGroup")!, Object.Find("Dialog")!, Object.Find("CharacterGroup")!);
        (plain.ActiveSelf, bubbles.ActiveSelf) = (dialogType == DialogType.None, dialogType != DialogType.None);
        ShowOnly(bubbles, (int)dialogType - 1);
        if (ShowOnly(characters, whoSay) is { } speaker)
        {
            speaker.Position = Object.Find(npcPos.ToString())!.Position;
            speaker.LocalPosition += new Vector3(characterOffset, 0);
            speaker.LocalScale = new(npcPos == NpcPos.Right ? -1 : 1, 1, 1);
        }
        var words = dialogType == DialogType.None ? plain : bubbles.Children[(int)dialogType - 1];
        words.Find("Text")!.Get<Label>()!.Text = LocalizationManager.Instance.GetLocalizedString(key);
        words.LocalPosition = new(canvasPoint, 0);
        Show();
    }

    static SceneObject? ShowOnly(SceneObject group, int index)
    {
        for (var i = 0; i < group.Children.Count; i++)
            group.Children[i].ActiveSelf = i == index;
        return index >= 0 && index < group.Children.Count ? group.Children[index] : null;
    }
}

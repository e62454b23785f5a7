namespace TMatch;

/// <summary>"+3" rises from what it was added to, and is gone.</summary>
static class AddedNumber
{
    public static async Task Show(SceneObject number, int count)
    {
        number.ActiveSelf = true;
        number.Find("Root/NumberText")!.Get<Label>()!.Text = $"+{count}";
        await number.Get<Animator>()!.Play("appear01");
        if (number.Exists())
            number.ActiveSelf = false;
    }
}

namespace Willowmend.Testers;

sealed class InspectorView { public void Draw() { } }
sealed class Overlays { public void Draw() { } public void DrawSwitches() { } }

return Willowmend.Desktop.Start.With(args);

return Willowmend.Desktop.Start.With(args, static runtime => new Willowmend.Testers.Console(runtime));

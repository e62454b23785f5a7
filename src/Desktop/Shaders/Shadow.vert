layout(location = 0) in vec3 vertexPosition;
layout(location = 4) in vec4 placeX;
layout(location = 5) in vec4 placeY;
layout(location = 6) in vec4 placeZ;

// Leads from the world to a place on the map of shadows and a height, both from 0 to 1.
uniform mat4 view;

out vec2 uv;
out vec4 tint;
out vec2 place;
out float height;

void main()
{
    // Each thing is flat here, at half its thickness.
    vec4 from = vec4(vertexPosition.xy, 0.0, 1.0);
    vec3 seen = (view * vec4(dot(from, placeX), dot(from, placeY), dot(from, placeZ), 1.0)).xyz;
    height = clamp(seen.z, 0.0, 0.999);
    gl_Position = vec4(seen.xy * 2.0 - 1.0, 1.0 - 2.0 * height, 1.0);
    uv = vec2(0.0);
    tint = vec4(1.0);
    place = vec2(0.0);
}
